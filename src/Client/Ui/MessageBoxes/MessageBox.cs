namespace Yorunami.Client;

/// <summary><see cref="MessageBoxManage"/> shows one box at a time, and uses the same object for all of them.</summary>
public sealed class MessageBox : GameView
{
    private const float ButtonX = 110, TallestMessage = 240, ItemScale = 1.2f;

    // If a box opens within this many seconds after the player's last press, the player has opened it. A box that opens later has
    // come by itself, and the player needs time to see it.
    private const double SecondsFromPressToBox = 1;

    private static readonly Vector2 ItemPlace = new(0, 13);

    [Wired] public Image bg = null!, commonBg = null!, lockBg = null!;
    [Wired] public Text titleText = null!, msgText = null!;
    [Wired] public SceneObject specialCont = null!;
    [Wired] public Text specialMsgTxt = null!, specialStrText = null!;
    [Wired] public GameImage specialIcon = null!;
    [Wired] public Button enterBtn = null!, cancelBtn = null!;
    [Wired] public Text enterBtnText = null!, cancelBtnText = null!;
    [Wired] public InputField inputeField = null!;

    /// <summary>An additional picture. It is hidden unless the caller shows it after the box has opened.</summary>
    [Wired] public GameImage img = null!;
    [Wired] public SceneObject goodsStrip = null!, busyMark = null!;
    [Wired] public Text headline = null!, goodsName = null!;
    [Wired] public ChangeStrip changes = null!;
    [Wired] public ColumnLayout body = null!;

    private MessageBoxData showData = null!;
    private NormalItemControl? item;
    private SceneObject? inset;
    private float heightInTemplate, dimInTemplate;

    /// <summary>
    /// Whether Esc can answer the box now. Esc works whenever the player could click the button that closes the box, even while a
    /// guide runs.
    /// </summary>
    public override bool TakesBackKey
    {
        get
        {
            var wayBack = cancelBtn.IsRunning ? cancelBtn : enterBtn;
            return wayBack.Interactable && Shortcut.CanReach(wayBack.Owner);
        }
    }

    public GameImage GetImg() => img;

    public void SetData(MessageBoxData data)
    {
        if (!data.isPrivate) Log.Warning("MessageBoxData", data.msg);
        showData = data;
        Subject.Set(Owner, data);
        priority = data.HasButtons ? ViewPriority.Question : ViewPriority.Usual;

        // Some callers write this label in small letters.
        if (data.enterLabel == "ok") data.enterLabel = "OK";
        titleText.Value = data.title;
        ShowMessage(data.msg.Replace("\\n", "\n"), data.hasHeadline);
        specialStrText.Value = data.specialStr;
        enterBtnText.Value = data.enterLabel;
        cancelBtnText.Value = data.cancelLabel;
        commonBg.Owner.SetActive(data.isShowCommonBg);
        lockBg.Owner.SetActive(data.isLockUI);

        // If the box is moved aside, the player shall see the screen beside it. So the screen isn't darkened.
        lockBg.Alpha = data.shiftX == 0 ? dimInTemplate : 0;
        inputeField.Owner.SetActive(data.isInputBox);
        inputeField.Text = "";
        ShowItem(data.type == MessageBoxType.itemSingleButton ? data.item : null);
        ShowStyle(data);
        changes.Show(data.changes);
        inset?.Destroy();
        inset = data.inset?.Invoke(body.Owner);
        enterBtn.Get<ButtonFace>()!.IsDangerous = data.isDanger;
        ProtectFromHaste(data);
        Transform.LocalPosition = Transform.LocalPosition with { X = data.shiftX };
        FitToContents();
        PlaceButtons(data);
    }

    public override IViewAnimation? PlayMoveInAnimation() => PlayMoveInAnimation(Owner.Add<DialogViewAnimation>());

    // Guard catches the errors of the callbacks. Without it, an error would skip Report, and no further box would open.
    public void OnEnterBtn()
    {
        var answered = showData;
        var typed = new MessageBoxEvent(inputeField.Text);
        Close();
        EngineLog.Guard(answered.enterCallBack, this);
        EngineLog.Guard(() => answered.inputCallBack?.Invoke(Owner, typed), this);
        UiSound.Tap();
        Report(answered);
    }

    public void OnCancelBtn()
    {
        var answered = showData;
        Close();
        UiSound.Cancel();
        EngineLog.Guard(answered.cancelCallBack, this);
        Report(answered);
    }

    protected override void OnAwake()
    {
        isHideParentPanel = false;
        isNoHideByChildPanel = true;
        cancelSound = false;
        heightInTemplate = bg.Transform.Height;
        dimInTemplate = lockBg.Alpha;
        enterBtn.Clicked.Add(OnEnterBtn);
        cancelBtn.Clicked.Add(OnCancelBtn);
        inputeField.EditEnded.Add(OnEditEnded);
        base.OnAwake();
    }

    protected override void OnClosing() => img.Owner.SetActive(false);

    protected override void OnUpdate()
    {
        EnableLastWord();
        if (showData.isMoot()) showData.Close();
    }

    // The button of a last word is disabled until the player has had time to read the box.
    private void EnableLastWord()
    {
        if (!IsNew) enterBtn.Interactable = true;
    }

    // Esc never means yes. Even in a box that has only enterBtn, Esc calls cancelCallBack and not enterCallBack.
    protected override void OnBackKey() => OnCancelBtn();

    protected internal override void OnCleared() => MessageBoxManage.ReopenIfUnanswered(this);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        MessageBoxManage.ReopenIfUnanswered(this);
    }

    // Some guides wait until the box has disappeared.
    protected override void OnDisabled() => GlobalEvent.inst.Dispatch(GlobalEventType.OnMonoDisable, this);

    private static void Report(MessageBoxData answered) =>
        EngineEventManager.Post(EngineEventType.HIDE_MESSAGE_BOX, answered.msg);

    private void OnEditEnded(EditEnd end)
    {
        if (end.ByEnter && !showData.IsGrave) OnEnterBtn();
    }

    private void ShowMessage(string message, bool hasHeadline)
    {
        var lines = message.Split('\n', 2);
        headline.Owner.SetActive(hasHeadline);
        headline.Value = hasHeadline ? lines[0] : "";
        foreach (var text in (Text[])[msgText, specialMsgTxt])
        {
            text.Value = hasHeadline ? lines.ElementAtOrDefault(1) ?? "" : message;
            text.Style = text.Style with { Bold = !hasHeadline };
            text.Transform.Height = Math.Min(MathF.Ceiling(text.PreferredHeight), TallestMessage);
        }
    }

    private void ProtectFromHaste(MessageBoxData data)
    {
        var hasComeByItself = Input.SecondsSinceTouchOrKey > SecondsFromPressToBox;
        cancelBtn.NeedsReading = hasComeByItself;
        enterBtn.IsGrave = data.IsGrave;

        // EnableLastWord already gives the player time to read. With NeedsReading, the player would have to wait twice.
        enterBtn.Interactable = !data.isLastWord;
        enterBtn.NeedsReading = !data.isLastWord && (data.needsReading || hasComeByItself);
    }

    private void PlaceButtons(MessageBoxData data)
    {
        var hasTwo = data.type is MessageBoxType.Ordinary or MessageBoxType.MultiButton;
        enterBtn.Owner.SetActive(data.HasButtons);
        cancelBtn.Owner.SetActive(hasTwo);

        // Esc works only when the player has had time to see the button with TakesEsc. That is cancelBtn or, if the box has only
        // one button, enterBtn.
        enterBtn.Get<TakesEsc>()!.Enabled = !hasTwo;
        busyMark.SetActive(!data.HasButtons);
        cancelBtn.Transform.LocalPosition = cancelBtn.Transform.LocalPosition with { X = -ButtonX };

        // enterBtn lies in an object at which the tutorial points. So that object is moved to the height of cancelBtn, and not
        // the button itself.
        enterBtn.Transform.Parent!.LocalPosition = cancelBtn.Transform.LocalPosition with { X = hasTwo ? ButtonX : 0 };
    }

    private void FitToContents()
    {
        var titleAndFoot = bg.Transform.Height - body.Transform.Height;
        bg.Transform.Height = Math.Max(heightInTemplate, titleAndFoot + body.PreferredSize(Axis.Vertical));
    }

    private void ShowItem(ItemInfo? goods)
    {
        item?.Owner.Destroy();
        item = null;
        goodsStrip.SetActive(goods is not null);
        if (goods is null) return;

        item = ResoucesManage.LoadPrefab<NormalItemControl>(PrefabPaths.NORMAL_ITEM_PATH, goodsStrip);
        if (item == null) return;

        item.Transform.AnchoredPosition = ItemPlace;
        item.Transform.LocalScale = new Vector3(ItemScale);
        goodsName.Value = RewardFacts.Of(goods.type, goods.id)?.Name ?? LanguageManager.Get("boxGoods");
        item.OpenItemLabel();
        item.SetItem(goods.id, goods.type, goods.count);
    }

    private void ShowStyle(MessageBoxData data)
    {
        var special = data.style == MessageBoxStyle.Special;

        // The changes also show how much the player has. So the icon with this amount isn't needed.
        specialCont.SetActive(special && data.changes.Count == 0);
        specialMsgTxt.Owner.SetActive(special);
        msgText.Owner.SetActive(!special);
        if (!special) return;

        var hasSpriteName = data.spriteAtlasName != "" && data.spriteName != "";
        if (data.specialIcon == null && hasSpriteName)
            UIIconFactory.GetIconOfPath(data.spriteAtlasName, data.spriteName, specialIcon);
        else
            specialIcon.Sprite = data.specialIcon;
        specialIcon.Enabled = specialIcon.Sprite != null;
        if (specialIcon.Sprite != null) specialIcon.Transform.Size = specialIcon.Sprite.Size;
    }
}
