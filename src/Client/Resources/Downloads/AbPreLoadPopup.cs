namespace Yorunami.Client;

/// <summary>The question whether to download the story voices too, with the size of either choice.</summary>
public sealed class AbPreLoadPopup : GameView
{
    public const int WithVoices = 1, WithoutVoices = 2;
    private const float CloseDelay = 0.06f;

    [Wired] public SceneObject _content = null!;
    [Wired] public Text _b1BLabel = null!;
    [Wired] public Text _b2BLabel = null!;

    private Action<int>? _callBack;

    /// <summary>The sizes are in MiB, with the voices and without.</summary>
    public void SetData(long maxSize, long minSize, Action<int> callBack)
    {
        _callBack = callBack;
        _b1BLabel.Value = SizeText(maxSize);
        _b2BLabel.Value = SizeText(minSize);
        _content.SetActive(true);
    }

    /// <summary>The first answer. As the main button it stands on the right.</summary>
    public void ClickLeft() => Answer(WithVoices);

    public void ClickRight() => Answer(WithoutVoices);

    public override IViewAnimation PlayMoveInAnimation() => PlayMoveInAnimation(Owner.Add<DialogViewAnimation>());

    protected override void OnClosing() => cancelSound = false;

    private static string SizeText(long size) => LanguageManager.Get(size > 0 ? "yuyinxiazai5" : "voicesNothingToFetch", size);

    private void Answer(int choice)
    {
        UiSound.Tap();
        _callBack?.Invoke(choice);
        _content.SetActive(false);
        Delay(Close, CloseDelay);
    }
}
