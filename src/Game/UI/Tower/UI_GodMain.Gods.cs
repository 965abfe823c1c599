using Hourgate.Engine;

namespace Hourgate.Game;

// The gods of both sides: when the destruction god casts, who climbs along and for how long, and who only watches.
public sealed partial class UI_GodMain
{
    const int LastArea = 4;

    // Bound by name from the layout.
    public DGodSkillMark[] dGodSkillInfos = []; // along the bar of the monsters' health
    public UISprite? selectGodSprite, selectGodFrame, dGodSprite;
    public UILabel? nameLabel, godTransformTimeLabel;
    public Node? godTransformTimeObj;
    public UIProgressBar? godTransformTimeProgress;
    public SupportGodView[] supportGods = [];

    IReadOnlyList<int> skillPercents = [];
    int usedSkills, shownTransformTime;

    /// <summary>Marks where on the bar she casts. The next one shines.</summary>
    void InitDGodSkill(BS_BASE_DESTROY_FLOOR_DATA floor)
    {
        skillPercents = floor.DGodSkillHPList;
        usedSkills = 0;
        for (var i = 0; i < dGodSkillInfos.Length; i++)
        {
            dGodSkillInfos[i].Show(i < skillPercents.Count);
            if (i >= skillPercents.Count) continue;
            var mark = dGodSkillInfos[i].Node;
            mark.Position = mark.Position.WithX((skillPercents[i] / 100f - 0.5f) * dGodHpProgress!.Node.Get<UIWidget>()!.Width);
        }
        ShowMarks();
    }

    void CheckUseDgodSkills(int percent)
    {
        var used = 0;
        foreach (var at in skillPercents)
            if (at >= percent) used++;
        if (used <= usedSkills) return;
        usedSkills = used;
        ShowMarks();
    }

    // She uses them in the order of the table, from the highest on.
    void ShowMarks()
    {
        for (var i = 0; i < dGodSkillInfos.Length; i++) dGodSkillInfos[i].SetData(isUsed: i < usedSkills, isNext: i == usedSkills);
    }

    void ShowGods()
    {
        selectGodSprite.SetSprite(K75CharacterUtil.GetGodThumbNailImageName(Tower.SelectGod));
        selectGodFrame.SetSprite(K75CharacterUtil.GetGodThumbNailFrameImageName(Tower.SelectGod));
        nameLabel.SetText(Account.nickName);
        dGodSprite.SetSprite(CCharacter_Manager.Instance.GetInfo(Tower.CurrFloor?.tableRoom?.DgodCharTableIndex ?? 0)?.UIListIconName);
        var place = 0;
        for (var area = 1; area <= LastArea && place < supportGods.Length; area++)
            if ((CharacterArea)area != Tower.SelectGod) supportGods[place++].SetData((CharacterArea)area);
        godTransformTimeObj.Show(false);
    }

    void ShowTransformation()
    {
        var isHere = dGodScene!.Party.God != null;
        godTransformTimeObj.Show(isHere);
        if (!isHere) return;
        godTransformTimeProgress.SetValue(Tower.GodRemainTransTime, Tower.MaxGodTransTime);
        if ((int)Tower.GodRemainTransTime is var time && time == shownTransformTime) return;
        shownTransformTime = time;
        godTransformTimeLabel.SetText(K75Text.Get("175016", time));
    }
}

/// <summary>A place on a bar where the destruction god casts a skill.</summary>
public sealed class DGodSkillMark : UIViewBase
{
    // Bound by name from the layout.
    public Node? useSprite, frontEffect;

    public void SetData(bool isUsed, bool isNext)
    {
        useSprite.Show(!isUsed);
        frontEffect.Show(isNext);
    }
}

/// <summary>A god who stays at home this time.</summary>
public sealed class SupportGodView : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? godIcon, frameIcon;

    public void SetData(CharacterArea area)
    {
        godIcon.SetSprite(K75CharacterUtil.GetGodThumbNailImageName(area));
        frameIcon.SetSprite(K75CharacterUtil.GetGodThumbNailFrameImageName(area));
    }

    void OnClick() => Popups.AddToastMsg(null, K75Text.Get("tower.watching"), PopupManager.ToastMsgLocationType.DGOD);
}
