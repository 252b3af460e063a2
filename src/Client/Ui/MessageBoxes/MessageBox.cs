namespace Yorunami.Client;

/// <summary>Shows the requests of the message box queue, one at a time.</summary>
public sealed class MessageBox : GameView
{
    private const float ButtonX = 110, TallestMessage = 240, ItemScale = 1.2f;

    /// <summary>A box that comes longer after the last press has come by itself.</summary>
    private const double LongestAnswer = 1;

    private static readonly Vector2 ItemPlace = new(0, 13);

    [Wired] public Image bg = null!, commonBg = null!, lockBg = null!;
    [Wired] public Text titleText = null!, msgText = null!;
    [Wired] public SceneObject specialCont = null!;
    [Wired] public Text specialMsgTxt = null!, specialStrText = null!;
    [Wired] public GameImage specialIcon = null!;
    [Wired] public Button enterBtn = null!, cancelBtn = null!;
    [Wired] public Text enterBtnText = null!, cancelBtnText = null!;
    [Wired] public InputField inputeField = null!;

    /// <summary>An extra picture that a caller may fill and show after posting its request.</summary>
    [Wired] public GameImage img = null!;

    /// <summary>What goods stand on, and what shows in a box that only waits.</summary>
    [Wired] public SceneObject goodsStrip = null!, busyMark = null!;

    [Wired] public Text headline = null!, goodsName = null!;
    [Wired] public ChangeStrip changes = null!;

    /// <summary>All between the title and the buttons, in a column.</summary>
    [Wired] public ColumnLayout body = null!;

    private MessageBoxData showData = null!;
    private NormalItemControl? item;
    private SceneObject? inset;
    private float plainHeight, dim;

    /// <summary>
    /// Whether the back key may answer the box: whenever a click could, also while a guide runs. A box that only waits has no button.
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
        Subject.Set(Owner, showData = data);
        priority = data.HasButtons ? ViewPriority.Question : ViewPriority.Usual;
        if (data.enterLabel == "ok") data.enterLabel = "OK";
        titleText.Value = data.title;
        ShowMessage(data.msg.Replace("\\n", "\n"), data.hasHeadline);
        specialStrText.Value = data.specialStr;
        (enterBtnText.Value, cancelBtnText.Value) = (data.enterLabel, data.cancelLabel);
        commonBg.Owner.SetActive(data.isShowCommonBg);
        lockBg.Owner.SetActive(data.isLockUI);
        lockBg.Alpha = data.shiftX == 0 ? dim : 0;
        inputeField.Owner.SetActive(data.isInputBox);
        inputeField.Text = "";
        ShowItem(data.type == MessageBoxType.itemSingleButton ? data.item : null);
        ShowStyle(data);
        changes.Show(data.changes);
        inset?.Destroy();
        inset = data.inset?.Invoke(body.Owner);
        enterBtn.Get<ButtonFace>()!.IsDangerous = data.isDanger;
        cancelBtn.NeedsReading = Input.SecondsSincePress > LongestAnswer;
        enterBtn.IsGrave = data.IsGrave;

        // Once a last word can be answered, it has been read.
        enterBtn.Interactable = !data.isLastWord;
        enterBtn.NeedsReading = enterBtn.Interactable && (data.needsReading || cancelBtn.NeedsReading);
        Transform.LocalPosition = Transform.LocalPosition with { X = data.shiftX };
        FitToContents();
        PlaceButtons(data);
    }

    public override IViewAnimation? PlayMoveInAnimation() => PlayMoveInAnimation(Owner.Add<DialogViewAnimation>());

    // The queue must move on even when a callback fails, or no box would ever come again.
    public void OnEnterBtn()
    {
        var (request, typed) = (showData, new MessageBoxEvent(inputeField.Text));
        Close();
        EngineLog.Guard(request.enterCallBack, this);
        EngineLog.Guard(() => request.inputCallBack?.Invoke(Owner, typed), this);
        UiSound.Tap();
        Report(request);
    }

    public void OnCancelBtn()
    {
        var request = showData;
        Close();
        UiSound.Cancel();
        EngineLog.Guard(request.cancelCallBack, this);
        Report(request);
    }

    protected override void OnAwake()
    {
        (isHideParentPanel, isNoHideByChildPanel, cancelSound) = (false, true, false);
        (plainHeight, dim) = (bg.Transform.Height, lockBg.Alpha);
        enterBtn.Clicked.Add(OnEnterBtn);
        cancelBtn.Clicked.Add(OnCancelBtn);
        inputeField.EditEnded.Add(OnEditEnded);
        base.OnAwake();
    }

    protected override void OnClosing() => img.Owner.SetActive(false);

    protected override void OnUpdate()
    {
        enterBtn.Interactable |= !IsNew;
        if (showData.isMoot()) showData.Close();
    }

    // Esc never says yes, also where it stands for the only button.
    protected override void OnBackKey() => OnCancelBtn();

    protected internal override void OnCleared() => MessageBoxManage.ShowAnew(this);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        MessageBoxManage.ShowAnew(this);
    }

    protected override void OnDisabled() => GlobalEvent.inst.Dispatch(GlobalEventType.OnMonoDisable, this);

    private static void Report(MessageBoxData request) => EngineEventManager.Post(EngineEventType.HIDE_MESSAGE_BOX, request.msg);

    private void OnEditEnded(EditEnd end)
    {
        if (end.ByEnter && !showData.isDanger) OnEnterBtn();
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

    private void PlaceButtons(MessageBoxData data)
    {
        var hasTwo = data.type is MessageBoxType.Ordinary or MessageBoxType.MultiButton;
        enterBtn.Owner.SetActive(data.HasButtons);
        cancelBtn.Owner.SetActive(hasTwo);
        enterBtn.Get<TakesEsc>()!.Enabled = !hasTwo;
        busyMark.SetActive(!enterBtn.Owner.ActiveSelf);
        cancelBtn.Transform.LocalPosition = cancelBtn.Transform.LocalPosition with { X = -ButtonX };
        enterBtn.Transform.Parent!.LocalPosition = cancelBtn.Transform.LocalPosition with { X = hasTwo ? ButtonX : 0 };
    }

    private void FitToContents()
    {
        var titleAndFoot = bg.Transform.Height - body.Transform.Height;
        bg.Transform.Height = Math.Max(plainHeight, titleAndFoot + body.PreferredSize(Axis.Vertical));
    }

    private void ShowItem(ItemInfo? goods)
    {
        item?.Owner.Destroy();
        goodsStrip.SetActive(goods is not null);
        item = goods is null ? null : ResoucesManage.LoadPrefab<NormalItemControl>(PrefabPaths.NORMAL_ITEM_PATH, goodsStrip);
        if (item == null || goods is null) return;
        (item.Transform.AnchoredPosition, item.Transform.LocalScale) = (ItemPlace, new Vector3(ItemScale));
        goodsName.Value = RewardFacts.Of(goods.type, goods.id)?.Name ?? LanguageManager.Get("boxGoods");
        item.OpenItemLabel();
        item.SetItem(goods.id, goods.type, goods.count);
    }

    private void ShowStyle(MessageBoxData data)
    {
        var special = data.style == MessageBoxStyle.Special;

        // The strip tells the balance too, and with its name.
        specialCont.SetActive(special && data.changes.Count == 0);
        specialMsgTxt.Owner.SetActive(special);
        msgText.Owner.SetActive(!special);
        if (!special) return;
        if (data.specialIcon != null || data.spriteAtlasName == "" || data.spriteName == "")
            specialIcon.Sprite = data.specialIcon;
        else
            UIIconFactory.GetIconOfPath(data.spriteAtlasName, data.spriteName, specialIcon);
        specialIcon.Enabled = specialIcon.Sprite != null;
        if (specialIcon.Sprite != null) specialIcon.Transform.Size = specialIcon.Sprite.Size;
    }
}
