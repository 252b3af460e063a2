namespace Yorunami.Client;

/// <summary>The badge with a number on a button, for example for new mail.</summary>
public class NumberTips : Component
{
    private Text numText = null!;

    public void Show() => Owner.SetActive(true);

    public void Hide() => Owner.SetActive(false);

    public void SetMsgNum(int number) => Set(number.ToString(), number >= 1);

    public void SetMsgStr(string? text) => Set(text ?? "", !string.IsNullOrEmpty(text));

    protected override void OnCreated()
    {
        numText = Owner.GetInTree<Text>(includeInactive: true)!;
        Hide();
    }

    private void Set(string text, bool shown)
    {
        numText.Value = text;
        Owner.SetActive(shown);
    }
}
