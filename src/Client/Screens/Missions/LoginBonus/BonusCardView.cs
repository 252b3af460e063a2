namespace Yorunami.Client;

/// <summary>
/// A stamp card of the login bonus, in front of a park in the morning. The card appears in a flash, and then gets today's stamp.
/// </summary>
public abstract class BonusCardView : GameView, IClickHandler
{
    private const float StepSeconds = 0.5f, SceneSeconds = 0.25f, StampSeconds = 0.8f, StartScale = 1.2f;

    /// <summary>The park, with the card in front of it.</summary>
    [Wired] public AlphaGroup scene = null!;

    /// <summary>The card, with everything that is printed on it.</summary>
    [Wired] public AlphaGroup imgBg = null!;

    /// <summary>A blank sheet that covers the card until it has appeared.</summary>
    [Wired] public Image imgMask = null!;
    [Wired] public AlphaGroup closeFader = null!;
    [Wired] public Button btnClose = null!;
    [Wired] public Animator card = null!;
    [Wired] public SceneObject itemArea = null!;
    [Wired] public Text ownerName = null!;

    public int columns;

    private Tween? openEffect;
    private AlphaGroup? screenBehind;
    private bool closesByAnyTap;

    /// <summary>
    /// Whether the park behind the card fades in. If the card follows another card, the park is visible already, and this is
    /// false.
    /// </summary>
    protected bool FadesIn { get; set; }

    public List<BonusDay> itemsList { get; } = [];

    /// <summary>The day that gets a stamp today, or null if the card is full.</summary>
    public BonusDay? curItem { get; private set; }

    protected static DateTime Now => GlobalManager.GetInstance().NowDateTime;

    public override void Open()
    {
        screenBehind = ViewController.GetInstance().Peek()?.Owner.GetOrAdd<AlphaGroup>();
        base.Open();
    }

    public void OnClick(PointerEvent pointer)
    {
        if (closesByAnyTap) onClose();
    }

    protected abstract void initItems();

    /// <summary>Called when the player closes the card. This shows the next card, or leads back to the game.</summary>
    protected abstract void onClose();

    protected override void OnStart() => btnClose.Clicked.Add(onClose);

    protected override void OnOpening()
    {
        scene.Alpha = FadesIn ? 0 : 1;

        // As soon as the park covers everything, the screen behind it is hidden, unless the card was closed before.
        scene.TweenAlpha(1, SceneSeconds).OnComplete(() => ShowScreenBehind(IsClosed));
        ownerName.Value = LanguageManager.Get("bonusOwner", DataManage.Player.name);
        Init();
    }

    protected override void OnClosing() => ShowScreenBehind(true);

    protected override void OnDisabled() => ShowScreenBehind(true);

    protected void Init()
    {
        clearItems();
        showOpenEffect();
        initItems();
    }

    /// <param name="fill">Shows a day. Its second argument is the day's number, from 1.</param>
    protected void AddDays<TDay>(string template, int days, int stampsBeforeToday, Action<TDay, int> fill) where TDay : BonusDay
    {
        for (var index = 0; index < days; index++)
        {
            if (ResoucesManage.LoadPrefab<TDay>(template, itemArea) is not { } day) return;
            day.Transform.LocalPosition = PlaceOf(index, days, day.Transform.Size).AsVector3();
            itemsList.Add(day);
            fill(day, index + 1);
        }

        // Today's day is drawn in front of the others, because the falling stamp is larger than it.
        curItem = itemsList.ElementAtOrDefault(stampsBeforeToday);
        curItem?.Owner.BringToFront();
    }

    // Drawing the park and the screen behind it would double the cost of a frame.
    private void ShowScreenBehind(bool isShown)
    {
        if (screenBehind != null) screenBehind.Alpha = isShown ? 1 : 0;
    }

    // A last row with fewer days stands in the middle.
    private Vector2 PlaceOf(int index, int days, Vector2 size)
    {
        var (row, column) = Math.DivRem(index, columns);
        var inRow = Math.Min(columns, days - row * columns);
        return new Vector2(column - (inRow - 1) / 2f, -row - 0.5f) * size;
    }

    private void clearItems()
    {
        itemsList.ForEach(day => day.Owner.Destroy());
        itemsList.Clear();
    }

    private void showOpenEffect()
    {
        openEffect?.Kill();
        closesByAnyTap = false;
        imgMask.Owner.SetActive(true);
        imgMask.Alpha = 1;
        imgBg.Alpha = 0;
        closeFader.Alpha = 0;
        btnClose.Interactable = false;
        card.Transform.LocalScale = new Vector3(StartScale);
        openEffect = new Sequence(this)
            .Then(card.Transform.TweenScale(1, StepSeconds).Eased(Ease.Linear))
            .With(imgBg.TweenAlpha(1, StepSeconds).Eased(Ease.Linear))
            .Then(() => btnClose.Interactable = true)
            .Then(imgMask.TweenAlpha(0, StepSeconds).Eased(Ease.Linear))
            .With(closeFader.TweenAlpha(1, StepSeconds).Eased(Ease.Linear))
            .Then(onMaskEffectComplete)
            .Pause(StampSeconds).Then(() => closesByAnyTap = true);
    }

    private void onMaskEffectComplete()
    {
        imgMask.Owner.SetActive(false);
        if (curItem == null) return;
        curItem.showClearEffect();
        card.Play("stamped");
    }
}
