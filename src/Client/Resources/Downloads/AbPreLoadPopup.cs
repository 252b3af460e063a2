namespace Yorunami.Client;

/// <summary>Asks the player whether to download the voices of the story too. Each answer shows its size.</summary>
public sealed class AbPreLoadPopup : GameView
{
    public const int WithVoices = 1, WithoutVoices = 2;

    private const float SecondsUntilClosed = 0.06f;

    [Wired] public SceneObject _content = null!;
    [Wired] public Text _b1BLabel = null!;
    [Wired] public Text _b2BLabel = null!;

    private Action<int>? _callBack;

    /// <param name="maxSize">The size of the download with the voices, in MiB.</param>
    /// <param name="minSize">The size without them, in MiB.</param>
    /// <param name="callBack">Called with <see cref="WithVoices"/> or <see cref="WithoutVoices"/>.</param>
    public void SetData(long maxSize, long minSize, Action<int> callBack)
    {
        _callBack = callBack;
        _b1BLabel.Value = SizeText(maxSize);
        _b2BLabel.Value = SizeText(minSize);
        _content.SetActive(true);
    }

    /// <summary>
    /// Called when the player wants the voices. Despite the name, this button is on the right, where every main button is.
    /// </summary>
    public void ClickLeft() => Answer(WithVoices);

    public void ClickRight() => Answer(WithoutVoices);

    public override IViewAnimation PlayMoveInAnimation() => PlayMoveInAnimation(Owner.Add<DialogViewAnimation>());

    // With false the view closes without a sound. The tap on the answer has made one already.
    protected override void OnClosing() => cancelSound = false;

    private static string SizeText(long size) => LanguageManager.Get(size > 0 ? "yuyinxiazai5" : "voicesNothingToFetch", size);

    private void Answer(int choice)
    {
        UiSound.Tap();
        _callBack?.Invoke(choice);
        _content.SetActive(false);
        Delay(Close, SecondsUntilClosed);
    }
}
