namespace Yorunami.Client;

/// <summary>
/// The scene with the logo. Eighteen pieces fly together and become the logo. It fades out, and a notice follows. A tap leads to
/// the notice at once.
/// </summary>
public sealed class LogoManager : Component
{
    private const float SecondsBeforeFlight = 0.5f, FlightSeconds = 0.5f, TaglineDelay = 0.4f;

    private static readonly (string Piece, Vector2 From, float Delay)[] Flights =
    [
        ("logoImg1_3", new(-328, 128), 0), ("logoImg5_2", new(120, -160), 0.02f), ("logoImg3_2", new(3, 130), 0.04f),
        ("logoImg2_1", new(-185, 28), 0.14f), ("logoImg3_1", new(-98, 28), 0.15f), ("logoImg2_2", new(0, -100), 0.2f),
        ("logoImg3_3", new(-60, -90), 0.21f), ("logoImg2_3", new(-150, -85), 0.22f), ("logoImg4_1", new(188, 28), 0.23f),
        ("logoImg5_1", new(273, 28), 0.24f), ("logoImg4_2", new(184, 84), 0.29f), ("logoImg4_3", new(25, 50), 0.3f),
        ("logoImg6_3", new(33, 66), 0.31f), ("logoImg6_4", new(170, 150), 0.32f), ("logoImg6_2", new(-93, 170), 0.33f),
        ("logoImg6_1", new(-330, 66), 0.34f), ("logoImg1_1", new(-430, 28), 0.35f), ("logoImg1_2", new(-50, -18), 0.36f),
    ];

    [Wired] public Image imgLogo = null!;
    [Wired] public Text tagline = null!;
    [Wired] public Button btnLogo = null!;
    [Wired] public AlertControl alert = null!;
    [Wired] public SceneObject logoCont = null!;
    [Wired] public SceneObject nextBackdrop = null!;

    private Tween? myTween;

    public void ResetLogoPram()
    {
        imgLogo.Owner.SetActive(true);
        imgLogo.Enabled = false;
        imgLogo.Alpha = 1;
        tagline.Alpha = 0;
        logoCont.SetActive(true);
        logoCont.Transform.LocalScale = Vector3.One;
        alert.Owner.SetActive(false);
        foreach (var piece in logoCont.GetAllInTree<Image>()) piece.Enabled = false;
    }

    public void LogoAnimationStart()
    {
        // Because of From, each piece flies from the given position to its place in the template.
        foreach (var (name, from, delay) in Flights)
        {
            var piece = GameUtilTool.FindCom<Image>(logoCont, name)!;
            myTween = piece.Transform.TweenLocalPosition(new Vector3(from, 0), FlightSeconds).From()
                .Eased(Ease.OutCirc).Delayed(delay).OnStart(() => piece.Enabled = true);
        }

        // The last piece in the list also starts last. When it has arrived, the logo is complete.
        myTween!.OnComplete(logoShowComplete);
        tagline.TweenAlpha(1, FlightSeconds).Delayed(TaglineDelay);
    }

    /// <summary>Plays the flight of the pieces again. This is for developers who work on it.</summary>
    public void TestFun()
    {
        CancelAllDelayed();
        myTween?.Kill();
        ResetLogoPram();
        LogoAnimationStart();
    }

    protected override void OnCreated() => ResetLogoPram();

    protected override void OnStarted()
    {
        btnLogo.Clicked.Add(logoHideComplete);
        PushToken.RegisterForNotifications();
        Delay(LogoAnimationStart, SecondsBeforeFlight);
    }

    private void logoShowComplete()
    {
        imgLogo.Enabled = true;
        logoCont.SetActive(false);
        myTween = Tween.Number(this, start: 1, end: 0, seconds: 1, SetLogoAlpha)
            .Eased(Ease.Linear).Delayed(1).OnComplete(logoHideComplete);
    }

    private void SetLogoAlpha(float alpha)
    {
        imgLogo.Alpha = alpha;
        tagline.Alpha = alpha;
    }

    private void logoHideComplete()
    {
        // After an early tap, the pieces may still be flying, or not even have set out. If they arrived, the notice would begin
        // again.
        CancelAllDelayed();
        myTween?.Kill();
        logoCont.SetActive(false);
        btnLogo.Owner.SetActive(false);
        alert.Owner.SetActive(true);
        alert.callBack = completeEvent;
        alert.effectBegin();
    }

    private void completeEvent()
    {
        alert.callBack = null;
        Owner.SetActive(false);
        nextBackdrop.SetActive(true);
        GameInitialization.GetInstance()?.gameInitializationLogic?.LogoClose();
    }
}
