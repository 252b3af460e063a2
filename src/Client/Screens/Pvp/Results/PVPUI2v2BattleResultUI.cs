namespace Yorunami.Client;

/// <summary>The end of a live match: who has won, what it brought, and half a minute to make friends.</summary>
public sealed class PVPUI2v2BattleResultUI : GameView
{
    private const int StaySeconds = 30;
    private const string CampRoom = "bg/room-redwhite", HouseRoom = "bg/room-livehouse";

    private static readonly IReadOnlyList<string> BattleMusic =
        [BattleSounds.ArenaMusic, BattleSounds.BossMusic, BattleSounds.QuestMusic];

    [Wired] public Text titleTxt = null!, leftTitleTxt = null!, countNumTxt = null!, medalsTxt = null!, loseTitle = null!;
    [Wired] public Counter timeNumTxt = null!;
    [Wired] public UITimer timer = null!;
    [Wired] public SceneObject gains = null!, medals = null!, noMoreMedals = null!, practice = null!;
    [Wired] public SceneObject points = null!, campWeekOver = null!;
    [Wired] public Room room = null!;

    /// <summary>The lights behind the figures and the lettering before them.</summary>
    public List<SceneObject> winPanel = [], losePanel = [];

    /// <summary>Those of the <see cref="losePanel"/>, which shine on the opponents.</summary>
    [Wired] public SceneObject loseLights = null!;

    /// <summary>The player, the partner and the two opponents.</summary>
    [Wired] public List<ResultSeat> seats = [];

    private int timeNum;

    public bool isWin
    {
        set
        {
            winPanel.ForEach(part => part.SetActive(value));
            losePanel.ForEach(part => part.SetActive(!value));
            if (Match.IsDraw) loseLights.SetActive(false);
            StartRoutine(EndingBanner.Music(value));
        }
    }

    private static PVPBattleResultManager Match => PVPBattleResultManager.GetInstance();
    private static bool IsDuel => Match.friendPlayer02 is null;

    public static void OpenFor(bool hasWon) =>
        InstantiateController.Open<PVPUI2v2BattleResultUI>(PrefabPaths.PVP_2V2_BATTLE_RESULT_UI_PATH)?.isWin = hasWon;

    /// <summary>Has the screen worked out while the match goes on, and names the pictures that it will need at once.</summary>
    public static IEnumerable<Sprite> Prepare(bool isDuel)
    {
        Resources.Find<Template>(PrefabPaths.PVP_2V2_BATTLE_RESULT_UI_PATH)?.PrepareGradually();
        return VenueOf(isDuel) is { } venue ? Room.PlanesOf(venue) : [];
    }

    public void SetUserData(params PVPUserData?[] players)
    {
        foreach (var (seat, player) in seats.Zip(players))
        {
            seat.Show(player);
            if (IsDuel) seat.card.SetOtherMsg("");
        }
    }

    public void SetWinPoint()
    {
        var (campPoints, coins) = (Match.resultData?.redWhiteWinPT ?? 0, Match.resultData?.pvpCoin ?? 0);
        (countNumTxt.Value, medalsTxt.Value) = ($"{campPoints}", $"{coins}");
        medals.SetActive(coins > 0);
        noMoreMedals.SetActive(coins == 0);

        // A win for a camp brings nothing only when the camps' week ended before the match did.
        var isTooLate = campPoints == 0
            && Match is { resultData.winTag: 1, friendPlayer01.colour: not EColourBattleType.UNKNOWN };
        points.SetActive(!isTooLate);
        campWeekOver.SetActive(isTooLate);
    }

    public void EndEvent() => Leave(IsDuel ? UIShowType.BattleMode : UIShowType.PVP2V2);

    public void OnRePlayGameEvent() => Leave(IsDuel ? UIShowType.PVP1V1 : UIShowType.PVP2V2);

    private static bool IsForCamp(bool isDuel) => !isDuel && DataManage.Player.colour != EColourBattleType.UNKNOWN;

    private static Sprite? VenueOf(bool isDuel) => Resources.Find<Sprite>(IsForCamp(isDuel) ? CampRoom : HouseRoom);

    protected override void OnOpening()
    {
        timeNumTxt.Show(timeNum = StaySeconds);
        timer.StepEvent = nextStepEvent;
        timer.RePlay();
        SetWinPoint();
        SetUserData(Match.friendPlayer01, Match.friendPlayer02, Match.enemyPlayer01, Match.enemyPlayer02);
        loseTitle.Value = Match.IsDraw ? LanguageManager.Get("campsTie") : LanguageManager.Get("endingLost");
        gains.SetActive(!IsDuel && Match.resultData is not null);
        practice.SetActive(IsDuel);
        leftTitleTxt.Value = LanguageManager.Get("baochou");
        ShowVenue();
    }

    protected override void OnClosed()
    {
        foreach (var cue in BattleMusic) SoundControll.GetInstance().DeleteFromPlayinglist(cue);
    }

    private void CoverTheStage() => CameraManage.GetInstance().GetBattleCamera()?.Enabled = false;

    private void ShowVenue()
    {
        var campsRun = DataManage.GetInstance().redWhiteData is not null;
        titleTxt.Value = campsRun ? LanguageManager.Get("hongbaizhan") : LanguageManager.Get("pvp");
        titleTxt.Owner.SetActive(IsForCamp(IsDuel));
        room.ChangeTo(VenueOf(IsDuel));
    }

    private void OnAddFriendEvent(int seat)
    {
        seats[seat].questBtn.Owner.SetActive(false);
        SendAddFriend(seats[seat].card.GetData());
    }

    private void SendAddFriend(PVPUserData? player)
    {
        if (player is null) return;
        this.Ask<FriendApplyApi>(request => request.Request(player.playerId))
            .Then(() => leftTitleTxt.Value = LanguageManager.Get("haoyoushenqing", player.name));
        UiSound.Play("_18_Friend");
    }

    private void nextStepEvent()
    {
        timeNumTxt.Show(--timeNum);
        if (timeNum <= 0) EndEvent();
    }

    private void Leave(UIShowType next)
    {
        if (IsClosed) return;
        timer.Pause();
        SkillManager.GetInstance().isWaitUse = SkillManager.GetInstance().isChangeMove = false;
        PvpMatching.LeaveFor(next);
        Close();
    }
}
