namespace Yorunami.Client;

/// <summary>The map of the city: its districts, lit as far as the player has come, and the ways to their quests.</summary>
public sealed partial class MapWorldQuestScript : ScreenView
{
    private const string Music = "03_CITY_MAP";

    [Wired] public Button stageBtn = null!, closeBtn = null!;
    [Wired] public QuestSelectPanelScript questSelectPanel = null!;
    [Wired] public GayBarScript Gaybar = null!;
    [Wired] public StallGift stallGift = null!;
    [Wired] public SceneObject chat = null!;
    public MiniChat? miniChat;

    private bool isSpMapExit, isShowover;
    private Routine? ie;

    /// <summary>Waits until the map is ready.</summary>
    private Action? lateCall;

    private static MyPageManager Navigation => MyPageManager.GetInstance();

    private bool IsBusy => isShowMapAm || isPreShowOpenAreanEffect || isShowOpenAreanEffect;

    public override void Open()
    {
        // The special map may have closed this very object without showing it again.
        isSpMapExit = false;
        base.Open();
    }

    public override void Show()
    {
        base.Show();
        if (!isSpMapExit) UiSound.Play(Music);
        isSpMapExit = false;
    }

    public override void Hide()
    {
        base.Hide();

        // The wall of monitors has no piece of its own.
        if (TryGetView<RaidEventView>() == null) SoundControll.GetInstance().DeleteFromPlayinglist(Music, 0.5f);
    }

    /// <summary>Leaves the map, which forgets the chosen chapter.</summary>
    public void closeHandle()
    {
        Close();
        Navigation.currentSelectChapterId = 0;
    }

    public bool CheclIsGaybarOpen() => GayBarScript.CheclIsGaybarOpen();

    public void StageBtnClickHandle()
    {
        if (!PlayerData.isOpenDungeon)
        {
            MessageBoxManage.ShowOneBtnPopup(PlayerData.DungeonCondition());
            return;
        }

        MapSpecialQuest.OpenView();
        UiSound.Tap();
    }

    /// <summary>Tells the tutorial, once for each opening, that nothing moves any more.</summary>
    public void TryShowOpenArenaEffect()
    {
        ie?.Stop();
        ie = StartRoutine(TryDispatchOnViewShowIE());
    }

    /// <summary>Gives the screen a mini chat of its own, over the shared one.</summary>
    public void initMiniChat() => miniChat = MiniChat.Renew(miniChat, chat);

    protected override void OnAwake()
    {
        isShowModelDemand = false;
        AnchorTheCity();
        InitWarrImgAm();
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        Listen(EngineEventType.MAP_SHOW_ARENA, SetArenaItem);
        Listen(EngineEventType.SPMAP_EXIT, SpMapExit);
        Listen(EngineEventType.MAP_QUEST_OPEN_QUESTPANEL_EVENT, SetOpenQuestPanel);
        (isShowover, lateCall, cancelSound) = (false, null, true);
        var awaitsGuide = TutorialViewController.Inst.isExFriendlyTutorial(TutorialViewController.FriendlyType.specialFB);
        stageBtn.Owner.Find("btnMask")!.SetActive(!PlayerData.isOpenDungeon || awaitsGuide);
        ClearGrid();
        ResetEffectValue();
        ShowMap();
    }

    protected override void OnClosing()
    {
        opening?.Kill();
        StopNewAreaEffect();
    }

    protected override void OnEnabled()
    {
        if (!isOpenUI) return;
        TryShowOpenArenaEffect();
        GlobalEvent.inst.Dispatch(RaidEventManager.MEvent.CheckEvent_MapWorld, this);
    }

    private void SpMapExit() => isSpMapExit = true;

    private void SetOpenQuestPanel(EngineEvent e) => questSelectPanel.Slide(comesIn: e.eventParams is true);

    private void OfferStamina() => Entrances.ByTap(EnergyOffers.TopUpStamina);

    private void OpenCrystalShop() => Entrances.ByTap(Offers.OpenCrystalShop);

    private IEnumerable<Wait> TryDispatchOnViewShowIE()
    {
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        if (IsBusy || IsClosed) yield break;
        if (!isShowover)
        {
            isShowover = true;
            EngineEventManager.Post(EngineEventType.OnViewShow, this);
            GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow, this);
        }

        var waiting = lateCall;
        lateCall = null;
        waiting?.Invoke();
    }
}
