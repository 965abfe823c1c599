using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What all fighters go by: who is alive, who stands where, how fast they are and how far they reach.</summary>
public static partial class K75BattleLogic
{
    /// <summary>For those who strike whoever is there.</summary>
    internal static readonly Box Everywhere = new(-10_000, -10_000, 10_000, 10_000);

    /// <summary>Nobody, or somebody who is dead or has left the battle. A mere point never dies.</summary>
    public static bool isDie(K75Entity? entity) => entity == null || !entity.IsRegistered && entity is not K75WorldTarget || entity.isDie();

    public static BigDecimal GetTotalHP(K75Character character) =>
        character.CharAttr.myChar ? character.CharAttr.totalHp : character.CharAttr.charData.mainStat.totalHp;

    /// <summary>The player asks his god to come; answers whether he does. He never does: the hero goes on alone, and the god lends him skills.</summary>
    public static bool OnUIGodStoneClick() => false;

    /// <summary>Percent of the full health.</summary>
    public static float GetUIHpPercentage(K75Character? character) =>
        character is { CharAttr: { } own } && own.totalHp > 0 ? (float)(own.currHp / own.totalHp).ToDouble() * 100 : 0;

    /// <summary>Adds the enemies of a fighter whose bodies an area touches.</summary>
    internal static void DetectDamageEntity(K75Character fighter, in Box area, List<K75Entity> struck)
    {
        if (fighter.Manager.Field is not { } field) return;
        foreach (var enemy in field.GetEnemies(fighter))
            if (!isDie(enemy) && !struck.Contains(enemy) && enemy.isCollision(area)) struck.Add(enemy);
    }

    /// <summary>Puts those first who stand highest, which is farthest away, and lets the others be drawn over them.</summary>
    public static void SortHeight(List<K75Character> fighters)
    {
        Sort(fighters, static fighter => -fighter.FSM.Row);
        for (var i = 0; i < fighters.Count; i++)
            (fighters[i].SortingOrder, fighters[i].HeightOrder) = (GameRenderLayer.K75CharLOrder + GameRenderLayer.K75CharGapLOrder * i, i);
    }

    /// <summary>Puts those first who stand farthest to the right.</summary>
    public static void SortForward(List<K75Character> fighters) => Sort(fighters, static fighter => -fighter.GetPosition().X);

    /// <summary>Puts those first who stand farthest to the left.</summary>
    public static void SortBackward(List<K75Character> fighters) => Sort(fighters, static fighter => fighter.GetPosition().X);

    public static void SortByHP(List<K75Character> fighters, bool lowFirst) => fighters.Sort(lowFirst
        ? static (a, b) => a.CharAttr.currHp.CompareTo(b.CharAttr.currHp)
        : static (a, b) => b.CharAttr.currHp.CompareTo(a.CharAttr.currHp));

    // PERF: from frame to frame hardly anybody changes places, so putting them in one by one is a single pass. It also
    // leaves equals as they are, who would flicker otherwise.
    static void Sort(List<K75Character> fighters, Func<K75Character, float> key)
    {
        for (var i = 1; i < fighters.Count; i++)
        {
            var (fighter, rank) = (fighters[i], key(fighters[i]));
            var place = i;
            for (; place > 0 && key(fighters[place - 1]) > rank; place--) fighters[place] = fighters[place - 1];
            fighters[place] = fighter;
        }
    }
}
