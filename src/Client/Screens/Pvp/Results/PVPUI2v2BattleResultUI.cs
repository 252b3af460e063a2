namespace Yorunami.Client;

/// <summary>The result screen of a live match, which leaves the player half a minute to ask the others to be friends.</summary>
public sealed class PVPUI2v2BattleResultUI : GameView
{
    private const int StaySeconds = 30;
    private const string CampRoom = "bg/room-redwhite", HouseRoom = "bg/room-livehouse";

    [Wired] public Text titleTxt = null!, leftTitleTxt = null!, countNumTxt = null!, medalsTxt = null!, loseTitle = null!;
    [Wired] public Counter timeNumTxt = null!;
    [Wired] public UITimer timer = null!;
    [Wired] public SceneObject gains = null!, medals = null!, noMoreMedals = null!, practice = null!;
    [Wired] public SceneObject points = null!, campWeekOver = null!;
    [Wired] public Room room = null!;

    /// <summary>The parts that are seen only after a victory, and those that are seen only after a defeat or a draw.</summary>
    [Wired] public List<SceneObject> winPanel = [], losePanel = [];

    /// <summary>The lights on the opponents. They belong to the <see cref="losePanel"/>, but stay off after a draw.</summary>
    [Wired] public SceneObject loseLights = null!;

    /// <summary>The places of the player, the partner and the two opponents, in this order.</summary>
    [Wired] public List<ResultSeat> seats = [];

    // The seconds until the screen closes by itself.
    private int timeNum;

    /// <summary>Shows the screen of a victory or a defeat, and starts its music.</summary>
    public bool isWin
    {
        set
        {
            winPanel.ForEach(part => part.SetActive(value));
            losePanel.ForEach(part => part.SetActive(!value));
            if (Match.IsDraw) loseLights.SetActive(false);
            StartRoutine(EndingBanner.PlayMusic(value));
        }
    }

    private static PVPBattleResultManager Match => PVPBattleResultManager.GetInstance();
    private static bool IsDuel => Match.friendPlayer02 is null;

    public static void OpenFor(bool hasWon) =>
        InstantiateController.Open<PVPUI2v2BattleResultUI>(PrefabPaths.PVP_2V2_BATTLE_RESULT_UI_PATH)?.isWin = hasWon;

    /// <summary>
    /// Prepares the screen's template while the match goes on. Returns the pictures that the screen needs as soon as it opens.
    /// </summary>
    public static IEnumerable<Sprite> Prepare(bool isDuel)
    {
        Resources.Find<Template>(PrefabPaths.PVP_2V2_BATTLE_RESULT_UI_PATH)?.PrepareGradually();
        return RoomOf(isDuel) is { } picture ? Room.PlanesOf(picture) : [];
    }

    public void SetUserData(params PVPUserData?[] players)
    {
        foreach (var (seat, player) in seats.Zip(players))
        {
            seat.Show(player);

            // One against one isn't counted. So the winner's card must not say that they have one more win.
            if (IsDuel) seat.card.SetOtherMsg("");
        }
    }

    public void SetWinPoint()
    {
        var medalCount = Match.resultData?.pvpCoin ?? 0;
        medalsTxt.Value = $"{medalCount}";
        medals.SetActive(medalCount > 0);
        noMoreMedals.SetActive(medalCount == 0);

        var campPoints = Match.resultData?.redWhiteWinPT ?? 0;
        countNumTxt.Value = $"{campPoints}";

        // A victory for a camp always brings points, unless the camps' week has ended during the match.
        var hasWonForCamp = Match is { resultData.IsVictory: true, friendPlayer01.colour: not EColourBattleType.UNKNOWN };
        var isTooLate = hasWonForCamp && campPoints == 0;
        points.SetActive(!isTooLate);
        campWeekOver.SetActive(isTooLate);
    }

    public void EndEvent() => Leave(IsDuel ? UIShowType.BattleMode : UIShowType.PVP2V2);

    public void OnRePlayGameEvent() => Leave(IsDuel ? UIShowType.PVP1V1 : UIShowType.PVP2V2);

    private static bool IsForCamp(bool isDuel) => !isDuel && DataManage.Player.colour != EColourBattleType.UNKNOWN;

    private static Sprite? RoomOf(bool isDuel) => Resources.Find<Sprite>(IsForCamp(isDuel) ? CampRoom : HouseRoom);

    protected override void OnOpening()
    {
        timeNum = StaySeconds;
        timeNumTxt.Show(timeNum);
        timer.StepEvent = nextStepEvent;
        timer.RePlay();
        SetWinPoint();
        SetUserData(Match.friendPlayer01, Match.friendPlayer02, Match.enemyPlayer01, Match.enemyPlayer02);
        loseTitle.Value = Match.IsDraw ? LanguageManager.Get("campsTie") : LanguageManager.Get("endingLost");
        gains.SetActive(!IsDuel && Match.resultData is not null);
        practice.SetActive(IsDuel);
        leftTitleTxt.Value = LanguageManager.Get("baochou");
        ShowRoom();
    }

    protected override void OnClosed() => BattleSounds.StopBattleMusic();

    // The opening clip calls this when the screen covers the stage.
    private void StopDrawingStage() => CameraManage.GetInstance().GetBattleCamera()?.Enabled = false;

    private void ShowRoom()
    {
        var campsRun = DataManage.GetInstance().redWhiteData is not null;
        titleTxt.Value = campsRun ? LanguageManager.Get("hongbaizhan") : LanguageManager.Get("pvp");
        titleTxt.Owner.SetActive(IsForCamp(IsDuel));
        room.ChangeTo(RoomOf(IsDuel));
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
        timeNum--;
        timeNumTxt.Show(timeNum);
        if (timeNum <= 0) EndEvent();
    }

    private void Leave(UIShowType next)
    {
        if (IsClosed) return;
        timer.Pause();

        // The match may have ended while a chosen union skill still waited, or while the card of the union skills was turning.
        var skills = SkillManager.GetInstance();
        skills.isWaitUse = false;
        skills.isChangeMove = false;
        PvpMatching.LeaveFor(next);
        Close();
    }
}
