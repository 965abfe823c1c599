/*
 * Builds message boxes out of plain nodes: a plate with the message and a row of answer buttons
 * below it. MessageBox makes a new node for each call and adds the matching kind of box, whose
 * Show hands its answers, left to right, to ShowBox. A click destroys that node, then gives the
 * callback the caption.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A plain message box, made by code alone for whatever runs without layouts. Each of its buttons closes it.</summary>
public abstract class DialogBox : Component
{
    const float Width = 560, Height = 200, ButtonHeight = 72, Gap = 4;

    /// <summary>The callback gets the text of the button that was pressed.</summary>
    protected void ShowBox(Action<string>? callback, string message, params string[] answers)
    {
        DepthManager.Instant.MoveToFront(Node, DepthManager.ListCategory.Notification);
        Plate(message, 0, 0, Width, Height, 0x241b2f).Add<TapListener>();
        // Adds one Gap because each button gives one up: two answers get 564 / 2 = 282 apiece and
        // are 278 wide, so the row spans exactly Width.
        var width = (Width + Gap) / answers.Length;
        for (var i = 0; i < answers.Length; i++)
        {
            // A copy for each turn: the handler would otherwise see i as the loop leaves it, past
            // the last answer.
            var answer = answers[i];
            // Centres the row on 0: two answers stand at 282 * (0.5 - 1) = -141 and at 141.
            var place = width * (i + 0.5f - answers.Length / 2f);
            Plate(answer, place, -(Height + ButtonHeight) / 2 - Gap, width - Gap, ButtonHeight, 0x574a7e).Add<UIButton>().OnClick(() =>
            {
                Node.Destroy();
                callback?.Invoke(answer);
            });
        }
    }

    Node Plate(string text, float x, float y, float width, float height, int colour)
    {
        var node = new Node("Plate", Node) { Position = new(x, y) };
        var ground = node.Add<UISprite>();
        (ground.SpriteName, ground.Width, ground.Height, ground.Colour) = ("square", width, height, Colour.FromRgb(colour));
        var label = new Node("Text", node).Add<UILabel>();
        (label.Width, label.Height, label.Wrap, label.Align, label.FontSize, label.Text) = (width - 48, height - 16, true, TextAlign.Centre, 20, text);
        return node;
    }
}

/// <inheritdoc/>
public sealed class DialogBoxOk : DialogBox
{
    public void Show(Action<string>? callback, string message, string ok) => ShowBox(callback, message, ok);
}

/// <inheritdoc/>
public sealed class DialogBoxYesNo : DialogBox
{
    /// <summary>
    /// The no goes first and so stands on the left.
    /// </summary>
    public void Show(Action<string>? callback, string message, string yes, string no) => ShowBox(callback, message, no, yes);
}

/// <summary>Shows them. With layouts there are better ones: see <see cref="PopupManager"/>.</summary>
public sealed class MessageBox : MonoSingleton<MessageBox>
{
    public void Show(Action<string>? callback, string message, string ok) => Create<DialogBoxOk>().Show(callback, message, ok);
    public void Show(Action<string>? callback, string message, string yes, string no) => Create<DialogBoxYesNo>().Show(callback, message, yes, no);

    T Create<T>() where T : DialogBox, new() => new Node(typeof(T).Name, Node).Add<T>();
}
