namespace Yorunami.Client;

/// <summary>The slot of one preset phrase: its field holds the whole phrase, its label as much as fits.</summary>
public sealed class SettingTextIetmControl : Component
{
    [Wired] public InputField inputText = null!;
    [Wired] public MyButtonSettingText btn = null!;
    [Wired] public Text defaultText = null!, displayText = null!;
    [Wired] public SceneObject componentText = null!, imgWhite = null!, imageSelect = null!;

    private string phrase = "";

    /// <summary>From 1.</summary>
    public int itemIndex { get; private set; }

    /// <summary>Each further click sends it.</summary>
    public bool isSelect
    {
        get => imageSelect.ActiveSelf;
        set
        {
            imageSelect.SetActive(value);
            btn.MergesDoubleClick = value;
        }
    }

    public void setIndex(int number) => (defaultText.Value, itemIndex) = (LanguageManager.Get("weidenglu") + number, number);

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
        var isRefused = GameUtilTool.hasSensitiveWord(inputText.Text);
        if (isRefused) MessageBoxManage.Tell("baohanjinyongyu");
        inputText.Text = phrase = isRefused ? phrase : GlobalManager.ReplaceEmoji(inputText.Text);
        Cookies.GetInstance().SaveSettingText(itemIndex, phrase);
        setDisplayText();
        imgWhite.SetActive(phrase != "");
        ShowEditing(false);
    }

    public void setDisplayText()
    {
        displayText.Value = inputText.Text;
        GameUtilTool.setTextInfo(displayText);
    }

    private void ShowEditing(bool isEditing)
    {
        btn.Owner.SetActive(!isEditing);
        displayText.Owner.SetActive(!isEditing);
        componentText.SetActive(isEditing);
    }
}
