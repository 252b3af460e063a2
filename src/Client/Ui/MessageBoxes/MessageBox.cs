namespace Yorunami.Client;

/// <summary>Shows the requests of the message box queue, one at a time.</summary>
public sealed class MessageBox : GameView
{
    private const float ButtonX = 110;
    private static readonly Vector2 ItemPlace = new(-46, -20);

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

    /// <summary>How much the box grows for goods or an icon, and the room that goods or a field take from the message.</summary>
    public float extraHeight, roomForGoods, roomForField;

    private MessageBoxData showData = null!;
    private NormalItemControl? item;
    private float plainHeight, plainMessageFoot;

    public GameImage GetImg() => img;

    public void SetData(MessageBoxData data)
    {
        Log.Warning("MessageBoxData", data.msg);
        showData = data;
        if (data.enterLabel == "ok") data.enterLabel = "OK";
        titleText.Value = data.title;
        msgText.Value = specialMsgTxt.Value = data.msg.Replace("\\n", "\n");
        specialStrText.Value = data.specialStr;
        (enterBtnText.Value, cancelBtnText.Value) = (data.enterLabel, data.cancelLabel);
        commonBg.Owner.SetActive(data.isShowCommonBg);
        lockBg.Owner.SetActive(data.isLockUI);
        inputeField.Owner.SetActive(data.isInputBox);
        inputeField.Text = "";
        PlaceButtons(data.type);
        ShowItem(data.type == MessageBoxType.itemSingleButton ? data.item : null);
        ShowStyle(data);
        FitToContents(data);
    }

    public override void Close()
    {
        img.Owner.SetActive(false);
        base.Close();
    }

    public override IViewAnimation? PlayMoveInAnimation() =>
        PlayMoveInAnimation(ScaleViewAnimation.On(Owner, Vector3.Zero, Vector3.One));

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
        (plainHeight, plainMessageFoot) = (bg.Transform.Height, msgText.Transform.OffsetMin.Y);
        enterBtn.Clicked.Add(OnEnterBtn);
        cancelBtn.Clicked.Add(OnCancelBtn);
        base.OnAwake();
    }

    protected override void OnBackKey() => OnCancelBtn();

    protected override void OnDisabled() => GlobalEvent.inst.Dispatch(GlobalEventType.OnMonoDisable, this);

    private static void Report(MessageBoxData request) => EngineEventManager.Post(EngineEventType.HIDE_MESSAGE_BOX, request.msg);

    private void PlaceButtons(MessageBoxType type)
    {
        var hasTwo = type is MessageBoxType.Ordinary or MessageBoxType.MultiButton;
        enterBtn.Owner.SetActive(type is not (MessageBoxType.PureText or MessageBoxType.Unknown));
        cancelBtn.Owner.SetActive(hasTwo);
        busyMark.SetActive(!enterBtn.Owner.ActiveSelf);
        enterBtn.Transform.LocalPosition = enterBtn.Transform.LocalPosition with { X = hasTwo ? ButtonX : 0 };
        cancelBtn.Transform.LocalPosition = enterBtn.Transform.LocalPosition with { X = -ButtonX };
    }

    private void FitToContents(MessageBoxData data)
    {
        var below = item != null ? roomForGoods : data.isInputBox ? roomForField : 0;
        goodsStrip.SetActive(item != null);
        bg.Transform.Height = plainHeight + (below > 0 || data.style == MessageBoxStyle.Special ? extraHeight : 0);
        msgText.Transform.OffsetMin = msgText.Transform.OffsetMin with { Y = plainMessageFoot + below };
    }

    private void ShowItem(ItemInfo? goods)
    {
        item?.Owner.Destroy();
        item = goods is null ? null : ResoucesManage.LoadPrefab<NormalItemControl>("Game/Mission/UIPrefab/ItemNormal", Owner);
        if (item == null || goods is null) return;
        item.Transform.AnchoredPosition = ItemPlace;
        item.OpenItemLabel();
        item.SetItem(goods.id, goods.type, goods.count);
    }

    private void ShowStyle(MessageBoxData data)
    {
        var special = data.style == MessageBoxStyle.Special;
        specialCont.SetActive(special);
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
