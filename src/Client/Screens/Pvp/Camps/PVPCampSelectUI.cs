namespace Yorunami.Client;

/// <summary>
/// The screen on which the player joins the red camp, the white one or neither. The lobby of two against two follows.
/// </summary>
public sealed class PVPCampSelectUI : ScreenView
{
    [Wired] public ArenaRWBar campBar = null!;

    // Whether the choice has been sent, and was not refused.
    private bool isRequest;

    private bool isLobbyOpening;

    public void OnRedBtnEvent() => ConfirmCamp("campsAskRed", "campsJoinRed", EColourBattleType.RED);

    public void OnWhiteBtnEvent() => ConfirmCamp("campsAskWhite", "campsJoinWhite", EColourBattleType.WHITE);

    public void OnSkipBtnEvent()
    {
        GoToLobby();
        UiSound.Tap();
    }

    public override void Hide()
    {
        base.Hide();

        // The lobby has opened above this screen and hidden it. Now this screen can be closed unseen.
        if (isLobbyOpening) CloseUnderLobby();
    }

    protected override void OnOpening()
    {
        isRequest = false;
        isLobbyOpening = false;
        campBar.Refresh();
    }

    private void ConfirmCamp(string questionKey, string enterKey, EColourBattleType camp)
    {
        if (isRequest) return;
        var box = Offers.Question(questionKey, () => Join(camp), cancelKey: "quxiao");
        box.enterLabel = LanguageManager.Get(enterKey);
        box.Show();
    }

    private void Join(EColourBattleType camp)
    {
        if (isRequest || IsClosed) return;
        isRequest = true;
        this.Ask<PVPChooseCampApi>(request => request.Request(DataManage.Player.playerId, (int)camp))
            .Then(OnChooseCampSuccessEvent)
            .Ended(choice => isRequest = choice.Code == ApiInfoCode.SUCCESS);
        UiSound.Select();
    }

    // Closes this screen without the curtain, which isHideParentPanel would bring, and without a sound.
    private void CloseUnderLobby()
    {
        isLobbyOpening = false;
        isHideParentPanel = false;
        cancelSound = false;
        Close();

        // The same object may be opened again.
        isHideParentPanel = true;
        cancelSound = true;
    }

    private void OnChooseCampSuccessEvent() => GoToLobby();

    private void GoToLobby()
    {
        if (isLobbyOpening) return;

        // If this screen was opened from the lobby, it is enough to close it.
        isLobbyOpening = TryGetView<PVPUI2v2StandbyUI>() == null;
        if (isLobbyOpening) Entrances.PairLobby();
        else Close();
    }
}
