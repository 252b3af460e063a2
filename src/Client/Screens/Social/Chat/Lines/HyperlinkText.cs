namespace Yorunami.Client;

/// <summary>A label of its own that shows its text in brackets over a row of underscores, and reports a tap.</summary>
[Unused("Links are parts of their chat lines")]
public sealed class HyperlinkText : Component
{
    private const float SpareWidth = 8;

    private Text lineTextField = null!, textField = null!;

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
        (lineTextField = Owner.GetOrAdd<Text>()).Touchable = true;
        Owner.Add<Button>().Clicked.Add(OnHyperlinkTextEvent);
        textField = new SceneObject("linkText", Owner).Add<Text>();
        textField.Style = lineTextField.Style with { Markup = false };
        (textField.Color, textField.Transform.Size) = (lineTextField.Color, Transform.Size);
    }

    private void InitText()
    {
        (textField.Value, lineTextField.Value) = ($"[{text}]", "");
        while (lineTextField.PreferredWidth < textField.PreferredWidth) lineTextField.Value += "_";
        Transform.Size = textField.Transform.Size = new Vector2(textField.PreferredWidth + SpareWidth, height);
    }
}
