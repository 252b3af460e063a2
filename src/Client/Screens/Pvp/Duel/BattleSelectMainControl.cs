namespace Yorunami.Client;

/// <summary>
/// The screen on which the player chooses one against one or two against two. Each has a light box at the door of a live house.
/// </summary>
public sealed class BattleSelectMainControl : ScreenView
{
    private const int Duel = 0, Pairs = 1;

    [Wired] public ArenaEnergyControl energy = null!;
    [Wired] public Button btnClose = null!, btn1v1 = null!, btn2v2 = null!;
    [Wired] public Text titleTxt = null!, textPlayerName = null!;
    [Wired] public Counter textRank = null!, textWinPt = null!;
    [Wired] public GameImage headIcon = null!;
    [Wired] public WeekRecord record = null!;

    /// <summary>The light of each box, which is seen while the box is chosen, and the shade, which is seen otherwise.</summary>
    [Wired] public List<SceneObject> lights = [], shades = [];

    private int chosenBox;

    public override void Show()
    {
        base.Show();
        var player = DataManage.Player;
        energy.EnergyCount = player.arenaEn;
        textPlayerName.Value = player.name;
        textRank.Show(player.rank);
        textWinPt.Show(player.winPt);
        record.Show(player.pvpRecordData);
        UIIconFactory.GetUserIcon(player.snsIconUrl, headIcon, player.gender);
        UiSound.Play(SoundUtilName.BATTLE_MODE);
    }

    public void onBtn1v1()
    {
        InstantiateController.Open<BattleSelectOneToOneControl>(PrefabPaths.BATTLE_SELECT_1VS1);
        UiSound.Select();
    }

    public void onBtn2v2()
    {
        Entrances.PairLobby();
        UiSound.Select();
    }

    /// <summary>Begins a tag match. No button calls this, because the server has no such matches.</summary>
    public void onBtn2v2Tag()
    {
        PvpWaitingPanelManager.GetInstance().ShowWaitingPanel();
        UiSound.Select();
    }

    public void onBtnClose() => Close();

    protected override void OnOpening() => Light(chosenBox);

    // A tap on the chosen box opens its screen. A tap on the other box chooses that one.
    private void Choose(int box)
    {
        if (box == chosenBox)
        {
            if (box == Duel) onBtn1v1();
            else onBtn2v2();
            return;
        }

        Light(box);
        UiSound.Tap();
    }

    private void Light(int box)
    {
        chosenBox = box;
        foreach (var (place, light) in lights.Index()) light.SetActive(place == box);
        foreach (var (place, shade) in shades.Index()) shade.SetActive(place != box);
        btn1v1.Owner.SetActive(box == Duel);
        btn2v2.Owner.SetActive(box == Pairs);
    }
}
