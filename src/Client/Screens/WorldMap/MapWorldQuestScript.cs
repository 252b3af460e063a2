namespace Yorunami.Client;

/// <summary>
/// The screen with the map of the city. Its districts are lit as far as the player has come in the story, and each leads to the
/// quests of a chapter.
/// </summary>
public sealed partial class MapWorldQuestScript : ScreenView
{
    private const string Music = "03_CITY_MAP";

    [Wired] public Button stageBtn = null!, closeBtn = null!;
    [Wired] public QuestSelectPanelScript questSelectPanel = null!;
    [Wired] public GayBarScript Gaybar = null!;
    [Wired] public StallGift stallGift = null!;
    [Wired] public SceneObject chat = null!;
    public MiniChat? miniChat;

    // Whether the special map, which lies above this screen, closes both screens at once. This screen may be shown for a moment
    // then, but its music doesn't begin.
    private bool isSpMapExit;
    private bool hasToldTheTutorial;
    private Routine? announcing;

    // Shows the message that waits until the map has come to rest. Null if there is none.
    private Action? lateCall;

    private static MyPageManager Navigation => MyPageManager.GetInstance();

    private bool IsAnythingMoving => isShowMapAm || isPreShowOpenAreanEffect || isShowOpenAreanEffect;

    public override void Open()
    {
        // Show resets this too, but isn't always called while both screens close.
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

        // The raid screen has no music of its own, so the music of the map goes on there.
        if (TryGetView<RaidEventView>() == null) SoundControll.GetInstance().DeleteFromPlayinglist(Music, time: 0.5f);
    }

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

    /// <summary>
    /// If the map has come to rest, tells the tutorial so, once for each opening, and shows the message that has waited. In spite
    /// of its name, this shows no effect.
    /// </summary>
    public void TryShowOpenArenaEffect()
    {
        announcing?.Stop();
        announcing = StartRoutine(TryDispatchOnViewShowIE());
    }

    public void initMiniChat() => miniChat = MiniChat.CreateIn(chat, replaced: miniChat);

    protected override void OnAwake()
    {
        // Puts this screen behind the figures.
        isShowModelDemand = false;
        AnchorTheCity();

        // Lets rings spread from the radio tower.
        InitWarrImgAm();
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        Listen(EngineEventType.MAP_SHOW_ARENA, SetArenaItem);
        Listen(EngineEventType.SPMAP_EXIT, SpMapExit);
        Listen(EngineEventType.MAP_QUEST_OPEN_QUESTPANEL_EVENT, SetOpenQuestPanel);
        hasToldTheTutorial = false;
        lateCall = null;

        // This is the sound with which the map closes. The special map may have turned it off the last time.
        cancelSound = true;

        // The button to the special map looks locked until the guide to that map has shown how it opens.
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

        // Shows the raid's banner on the map, if there is a raid.
        GlobalEvent.inst.Dispatch(RaidEventManager.MEvent.CheckEvent_MapWorld, this);
    }

    private void SpMapExit() => isSpMapExit = true;

    private void SetOpenQuestPanel(EngineEvent e) => questSelectPanel.Slide(comesIn: e.eventParams is true);

    private void OfferStamina() => Entrances.ByTap(EnergyOffers.TopUpStamina);

    private void OpenCrystalShop() => Entrances.ByTap(Offers.OpenCrystalShop);

    private IEnumerable<Wait> TryDispatchOnViewShowIE()
    {
        // If TryShowOpenArenaEffect is called again within these frames, the wait begins anew. So several calls count as one.
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        if (IsAnythingMoving || IsClosed) yield break;
        if (!hasToldTheTutorial)
        {
            hasToldTheTutorial = true;

            // Some guides listen to EngineEventManager, and others to GlobalEvent.
            EngineEventManager.Post(EngineEventType.OnViewShow, this);
            GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow, this);
        }

        var showMessage = lateCall;
        lateCall = null;
        showMessage?.Invoke();
    }
}
