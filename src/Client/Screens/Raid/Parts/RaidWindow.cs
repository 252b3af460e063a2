/*
 * Loads a window into the content of the raid screen and animates its way in and out. Open<T>
 * starts the entrance, whose end calls OnOpen, and Dismiss starts Close, whose end calls OnClose.
 * Both ways fade the window, and isClosing lets only the first Close take effect.
 */
namespace Yorunami.Client;

/// <summary>A window over the raid's wall of monitors.</summary>
public abstract class RaidWindow : SimpleWin
{
    private const float Seconds = 0.2f, DialogStartScale = 0.9f;

    [Wired] public AlphaGroup fade = null!;

    public bool fillsScreen;

    private bool isClosing;

    /// <summary>
    /// This is false during both fades. The test of isClosing is needed because alpha is still 1 at
    /// the moment Close begins.
    /// </summary>
    public bool HidesWall => fillsScreen && fade.Alpha >= 1 && !isClosing;

    protected static RaidEventManager Raid => RaidEventManager.GetInstance();

    private float StartScale => fillsScreen ? 1 : DialogStartScale;

    /// <summary>Returns null if the wall of monitors has been closed meanwhile.</summary>
    public static T? Open<T>(string path) where T : RaidWindow
    {
        if (GameView.TryGetView<RaidEventView>() is not { } view) return null;
        var window = ResoucesManage.LoadPrefab(path, view.content)?.Get<T>();
        window?.Open(Seconds, Ease.OutQuad);
        return window;
    }

    public override void Open(float duration, Ease ease)
    {
        fade.Alpha = 0;
        amContent.LocalScale = new Vector3(StartScale);
        amContent.TweenScale(1, duration).Eased(ease);
        fade.TweenAlpha(1, duration).Eased(ease).OnComplete(OnOpen);
    }

    public override void Close(float duration, Ease ease)
    {
        if (isClosing) return;
        isClosing = true;

        // From now on nothing in the window can be touched.
        new SceneObject("block", Owner).Add<TouchArea>().Transform.FillParent();
        // An opening fade that still runs would pull alpha towards 1 while the closing one pulls
        // it to 0.
        Tween.KillAllOf(fade);
        amContent.TweenScale(StartScale, duration).Eased(ease);
        fade.TweenAlpha(0, duration).Eased(ease).OnComplete(OnClose);
        UiSound.Cancel();
    }

    public void Dismiss() => Close(Seconds, Ease.Linear);
}
