/*
 * Checks that the effects which characters and their skills name can be taken from the resource
 * pool, and that the words of a hit notice are drawn over their background. The first test
 * collects the names from the character table before it acquires them; the second steps the host
 * and then asks the picture what lies at the centre of the words.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class SkillPictureTests : GameTest
{
    /// <summary>A blow without its missile or effect would never land.</summary>
    [Fact]
    public void WhatSkillsShowIsThereToBeTaken()
    {
        var names = new HashSet<(string Path, string Name)>();
        foreach (var row in CCharacter_Manager.Instance.GetInfoList())
        {
            var character = new K75CharacterData();
            character.SetForm(row);
            if (row.Type == CharacterType.GOD)
                foreach (var name in (string[])[K75CharacterUtil.GodSpawnEffect, K75CharacterUtil.GodDespawnEffect]) names.Add((character.effectImagePath, name));
            foreach (var kind in Enum.GetValues<K75SkillType>())
            {
                var skill = K75CharacterUtil.GetSkill(character, kind);
                // An empty name means that the skill shows nothing at that point, so there is
                // nothing to look for.
                foreach (var name in (string[])[skill.ProjectileName(true), skill.StartPrefab(true), skill.ActionPrefab(true), skill.TargetPrefab(true)])
                    if (name != "") names.Add((character.effectImagePath, name));
            }
        }
        // Assert.All passes on an empty set, so an empty character table would otherwise go
        // unnoticed.
        Assert.NotEmpty(names);
        Assert.All(names, wanted => Assert.NotNull(K75ResourcePool.Instant.AcquireEffect(wanted.Path, wanted.Name)!.monoEffect));
    }

    [Theory]
    [InlineData(K75HitNotifyType.Critical)]
    [InlineData(K75HitNotifyType.Miss)]
    public void WordsLieOnTheirGroundWhereverBattlesDrawIt(K75HitNotifyType notice)
    {
        var shown = K75ResourcePool.Instant.AcquireSysBuff(K75CharacterUtil.CommonEffectFolder, K75CharacterUtil.GetBehaviorPrefabName(notice))!.obj!;
        host.Step();
        var words = shown.GetBelow<UILabel>()!;
        // If the background sprite lay over the label, At would return the sprite.
        Assert.Same(words, host.Picture.At(host.Picture.Seen(words).Centre, thing => thing is UILabel or UISprite));
    }
}
