namespace Yorunami.Client;

/// <summary>A slot for one phrase.</summary>
public sealed class SettingTextIetmControl : Component
{
    [Wired] public InputField inputText = null!;
    [Wired] public MyButtonSettingText btn = null!;

    /// <summary>The note in a slot without a phrase, and the phrase while nobody types.</summary>
    [Wired] public Text defaultText = null!, displayText = null!;

    /// <summary>The text of the input field, which is shown only while the player types.</summary>
    [Wired] public SceneObject componentText = null!;

    /// <summary>The background of a slot with a phrase, and the background of the selected slot.</summary>
    [Wired] public SceneObject imgWhite = null!, imageSelect = null!;

    private string phrase = "";

    /// <summary>The number of the slot, from 1.</summary>
    public int itemIndex { get; private set; }

    /// <summary>Whether the phrase is selected. Then each click sends it.</summary>
    public bool isSelect
    {
        get => imageSelect.ActiveSelf;
        set
        {
            imageSelect.SetActive(value);

            // A double click mustn't send the phrase twice.
            btn.MergesDoubleClick = value;
        }
    }

    public void setIndex(int number)
    {
        itemIndex = number;
        defaultText.Value = LanguageManager.Get("weidenglu") + number;
    }

    /// <summary>Shows and stores a text as if the player had typed it, but without banned words.</summary>
    public void setText(string text)
    {
        inputText.Text = GameUtilTool.clearSensitiveWord(text);
        onEndEdit();
    }

    public void BeginEdit()
    {
        isSelect = false;
        ShowEditing(true);
        inputText.Focus();
    }

    public void onEndEdit()
    {
        if (GameUtilTool.hasSensitiveWord(inputText.Text)) MessageBoxManage.Tell("baohanjinyongyu");
        else phrase = GlobalManager.ReplaceEmoji(inputText.Text);
        inputText.Text = phrase;
        Cookies.GetInstance().SaveSettingText(itemIndex, phrase);
        setDisplayText();
        imgWhite.SetActive(phrase != "");
        ShowEditing(false);
    }

    public void setDisplayText()
    {
        displayText.Value = inputText.Text;

        // Cuts the phrase if it doesn't fit into the label.
        GameUtilTool.setTextInfo(displayText);
    }

    private void ShowEditing(bool isEditing)
    {
        btn.Owner.SetActive(!isEditing);
        displayText.Owner.SetActive(!isEditing);
        componentText.SetActive(isEditing);
    }
}
