namespace Yorunami.Client;

/// <summary>A stamp card in the morning park: it lands in a flash, and then today's stamp falls.</summary>
public abstract class BonusCardView : GameView, IClickHandler
{
    private const float Beat = 0.5f, Raised = 1.2f, SceneSeconds = 0.25f, StampSeconds = 0.8f;

    [Wired] public AlphaGroup scene = null!, imgBg = null!, closeFader = null!;
    [Wired] public Image imgMask = null!;
    [Wired] public Button btnClose = null!;
    [Wired] public Animator card = null!;
    [Wired] public SceneObject itemArea = null!;
    [Wired] public Text owner = null!;

    public int columns;

    private Tween? openEffect;
    private AlphaGroup? beneath;

    /// <summary>Today's stamp is on the card: from now on a tap anywhere is meant for the next one.</summary>
    private bool isRead;

    /// <summary>False for a card that follows another: the park is there already.</summary>
    protected bool FadesIn { get; set; }

    public List<BonusDay> itemsList { get; } = [];

    /// <summary>Today's place; none on a full card.</summary>
    public BonusDay? curItem { get; private set; }

    protected static DateTime Now => GlobalManager.GetInstance().NowDateTime;

    public override void Open()
    {
        beneath = ViewController.GetInstance().Peek()?.Owner.GetOrAdd<AlphaGroup>();
        base.Open();
    }

    public void OnClick(PointerEvent pointer)
    {
        if (isRead) onClose();
    }

    protected abstract void initItems();

    protected abstract void onClose();

    protected override void OnStart() => btnClose.Clicked.Add(onClose);

    protected override void OnOpening()
    {
        scene.Alpha = FadesIn ? 0 : 1;
        scene.TweenAlpha(1, SceneSeconds).OnComplete(() => ShowBeneath(IsClosed));
        owner.Value = LanguageManager.Get("bonusOwner", DataManage.Player.name);
        Init();
    }

    protected override void OnClosing() => ShowBeneath(true);

    protected override void OnDisabled() => ShowBeneath(true);

    protected void Init()
    {
        clearItems();
        showOpenEffect();
        initItems();
    }

    /// <summary>Makes a place for each day, row by row, and has the caller fill it with the day's number.</summary>
    protected void AddDays<TDay>(string template, int days, int clearCount, Action<TDay, int> fill) where TDay : BonusDay
    {
        for (var index = 0; index < days; index++)
        {
            if (ResoucesManage.LoadPrefab<TDay>(template, itemArea) is not { } day) return;
            day.Transform.LocalPosition = PlaceOf(index, days, day.Transform.Size).AsVector3();
            itemsList.Add(day);
            fill(day, index + 1);
        }

        // The falling stamp is larger than its place.
        curItem = itemsList.ElementAtOrDefault(clearCount);
        curItem?.Owner.BringToFront();
    }

    // The screen behind the park stays open and waits for the last card, but drawing it would double a frame's cost.
    private void ShowBeneath(bool isShown)
    {
        if (beneath != null) beneath.Alpha = isShown ? 1 : 0;
    }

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

    // Until it can be seen the button takes no tap.
    private void showOpenEffect()
    {
        openEffect?.Kill();
        isRead = false;
        imgMask.Owner.SetActive(true);
        (imgMask.Alpha, imgBg.Alpha, closeFader.Alpha, btnClose.Interactable) = (1, 0, 0, false);
        card.Transform.LocalScale = new Vector3(Raised);
        openEffect = new Sequence(this)
            .Then(card.Transform.TweenScale(1, Beat).Eased(Ease.Linear)).With(imgBg.TweenAlpha(1, Beat).Eased(Ease.Linear))
            .Then(() => btnClose.Interactable = true)
            .Then(imgMask.TweenAlpha(0, Beat).Eased(Ease.Linear)).With(closeFader.TweenAlpha(1, Beat).Eased(Ease.Linear))
            .Then(onMaskEffectComplete)
            .Pause(StampSeconds).Then(() => isRead = true);
    }

    private void onMaskEffectComplete()
    {
        imgMask.Owner.SetActive(false);
        if (curItem == null) return;
        curItem.showClearEffect();
        card.Play("stamped");
    }
}
