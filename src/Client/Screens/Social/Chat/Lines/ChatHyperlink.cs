namespace Yorunami.Client;

/// <summary>A piece of text in a chat line. If it is a link, it is underlined, and a tap opens its target.</summary>
public sealed class ChatHyperlink : Component
{
    private const float LineThickness = 2, TouchMargin = 6;

    // How far the underline is below the middle of the text, as a multiple of the text's size.
    private const float LineBelowMiddle = 0.68f;

    private Text lineTextField = null!;
    private Button? linkBtn;

    public ChatHyperLinkData? Data { get; set; }

    public bool isClickEnable
    {
        get;
        set
        {
            field = value;
            lineTextField.Touchable = value;
            if (value && linkBtn is null)
            {
                linkBtn = Owner.Add<Button>();
                linkBtn.Clicked.Add(OnHyperlinkTextEvent);
            }

            linkBtn?.Enabled = value;
        }
    }

    /// <summary>The text. It is underlined if <see cref="isClickEnable"/> was set before.</summary>
    public string text
    {
        get;
        set
        {
            field = value;
            InitText();
        }
    } = "";

    public float width => Transform.Width;
    public float height => Transform.Height;

    public void OnHyperlinkTextEvent()
    {
        ChatControl.instance?.onChatHyperLinkClick(Data);
        UiSound.Select();
    }

    protected override void OnCreated()
    {
        lineTextField = Owner.GetOrAdd<Text>();
        lineTextField.TouchMargin = TouchMargin;
    }

    private void InitText()
    {
        lineTextField.Value = text;
        if (isClickEnable) addImageLine();
    }

    private void addImageLine()
    {
        var line = Owner.GetInTree<Image>() ?? new SceneObject("imageLine", Owner).Add<Image>();
        line.Color = lineTextField.Color;
        line.Touchable = false;
        line.Transform.AnchorMin = line.Transform.AnchorMax = line.Transform.Pivot = new Vector2(0, 0.5f);
        line.Transform.Size = new Vector2(lineTextField.PreferredWidth, LineThickness);
        line.Transform.AnchoredPosition = new Vector2(0, -LineBelowMiddle * lineTextField.FontSize);
    }
}
