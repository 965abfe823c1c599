namespace Hourgate.Game;

/// <summary>The mailbox.</summary>
public sealed class K75MailModel : K75Model
{
}
