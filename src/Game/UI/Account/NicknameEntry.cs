using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Where the player writes a name for himself: his first on the title, another one in the lobby.</summary>
public sealed class NicknameEntry : Component
{
    // Bound by name from the layout.
    public UITextField? Input;
    public UILabel? Guide_Label;

    readonly Subscriptions events = new();

    /// <summary>The server has given him the name.</summary>
    public readonly Handlers Taken = new();

    static K75LocalizeSettingData Length => Account.kLocal;

    /// <summary>Asks the server for the name that is written, without its blanks.</summary>
    public void Ask()
    {
        var name = string.Concat(Input!.Text.Where(letter => !char.IsSeparator(letter)));
        if (name.Length < Length.KLocalizeMinLength) Refuse(K75Text.Get("183010", Length.KLocalizeMinLength));
        else if (name.Length > Length.KLocalizeMaxLength) Refuse(K75Text.Get("183011", Length.KLocalizeMaxLength));
        else if (!Fonts.Have(name)) Refuse(K75Text.Get("name.letters"));
        else Session.On_rq_change_nickname(name);
    }

    protected override void OnEnabled()
    {
        Input!.Focus();
        events.Add(Account.Receive_ChangeNickName_Success_Event, OnTaken);
        events.Add(Account.Receive_ChangeNickName_Fail_Event, OnRefused);
        Input.CharacterLimit = Length.KLocalizeMaxLength;
        Guide_Label.SetText(K75Text.Get("183003", Length.KLocalizeMaxLength));
    }

    protected override void OnDisabled() => events.RemoveAll();

    void OnTaken()
    {
        GeneralUtils.PlayButtonClickSound_Type2(8);
        Taken.Call(this);
    }

    void OnRefused(int result, string name)
    {
        Refuse(result switch
        {
            1 => K75Text.Get("183004"),
            2 or 8 => K75Text.Get("183009"),
            6 => K75Text.Get("183010", Length.KLocalizeMaxLength),
            9 => K75Text.Get("183013"),
            _ => null,
        });
    }

    void Refuse(string? why)
    {
        Input!.Focus(); // for another one
        GeneralUtils.PlayButtonClickSound_Type2(0);
        if (why != null) Popups.AddToastMsg(null, why);
    }
}
