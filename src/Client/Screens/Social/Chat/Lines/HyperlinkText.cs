/*
 * Setting the text first measures the bracketed label on a child object, then fills the owner's
 * own text with underscores until they reach that width, and last resizes both objects.
 */
namespace Yorunami.Client;

/// <summary>A label that shows its text in brackets, underlined by underscores, and posts an event when it is tapped.</summary>
[Unused("Links are parts of their chat lines")]
public sealed class HyperlinkText : Component
{
    private const float SpareWidth = 8;

    private Text lineTextField = null!, textField = null!;

    /// <summary>
    /// The initial empty text goes straight to the backing field, so InitText first runs on an
    /// assignment, which must come after OnCreated.
    /// </summary>
    public string text
    {
        get;
        set
        {
            field = value;
            InitText();
        }
    } = "";

    public float width => textField.Transform.Width;
    public float height => textField.Transform.Height;

    public void OnHyperlinkTextEvent() => EngineEventManager.Post(EngineEventType.CHAT_CLICK_HYPERLINK_TEXT, text);

    protected override void OnCreated()
    {
        lineTextField = Owner.GetOrAdd<Text>();
        lineTextField.Touchable = true;
        Owner.Add<Button>().Clicked.Add(OnHyperlinkTextEvent);
        textField = new SceneObject("linkText", Owner).Add<Text>();
        textField.Style = lineTextField.Style with { Markup = false };
        textField.Color = lineTextField.Color;
        // InitText changes only the width later, so the height set here stays.
        textField.Transform.Size = Transform.Size;
    }

    private void InitText()
    {
        textField.Value = $"[{text}]";

        // Emptied first, or a shorter text would keep surplus underscores. With underscores 12
        // wide, a label of 50 gets five.
        lineTextField.Value = "";
        while (lineTextField.PreferredWidth < textField.PreferredWidth) lineTextField.Value += "_";
        Transform.Size = textField.Transform.Size = new Vector2(textField.PreferredWidth + SpareWidth, height);
    }
}
