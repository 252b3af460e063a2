namespace Yorunami.Client;

/// <summary>Red, white or neither: the step before the lobby of two against two.</summary>
public sealed class PVPCampSelectUI : ScreenView
{
    [Wired] public ArenaRWBar campBar = null!;

    private bool isRequest, isMakingWay;

    public void OnRedBtnEvent() => Ask("campsAskRed", "campsJoinRed", EColourBattleType.RED);

    public void OnWhiteBtnEvent() => Ask("campsAskWhite", "campsJoinWhite", EColourBattleType.WHITE);

    public void OnSkipBtnEvent()
    {
        OnChooseCampSuccessEvent();
        UiSound.Tap();
    }

    // The lobby takes this screen's place during its own page change, so that there is only one.
    public override void Hide()
    {
        base.Hide();
        if (!isMakingWay) return;
        isMakingWay = isHideParentPanel = cancelSound = false;
        Close();
        isHideParentPanel = cancelSound = true;
    }

    protected override void OnOpening()
    {
        isRequest = isMakingWay = false;
        campBar.Refresh();
    }

    private void Ask(string question, string deed, EColourBattleType camp)
    {
        if (isRequest) return;
        var box = Offers.Question(question, () => Join(camp), cancelKey: "quxiao");
        box.enterLabel = LanguageManager.Get(deed);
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

    private void OnChooseCampSuccessEvent()
    {
        if (isMakingWay) return;
        isMakingWay = TryGetView<PVPUI2v2StandbyUI>() == null;
        if (isMakingWay) Entrances.PairLobby();
        else Close();
    }
}
