namespace Yorunami.Client;

/// <summary>
/// The panel after a lost quest. The player can revive all units for crystals and fight on, or give the quest up.
/// </summary>
public sealed class BattleStoryLose : Component
{
    private const float RedAlpha = 120 / 255f, RedSeconds = 1;

    [Wired] public SceneObject cont = null!;
    [Wired] public Image redBg = null!;
    [Wired] public Text titleText = null!;
    [Wired] public Counter battleText = null!, crystals = null!, price = null!;

    /// <summary>
    /// Whether the quest counts as won when the player gives up. The battle always sets this to false before it shows the panel.
    /// </summary>
    public bool isWin = true;

    private Tween? reddening;

    private static int Price => DataManage.Parameters.reviveCostCoin;

    /// <param name="nowIndex">The wave, counted from 0.</param>
    public void ShowLosePanel(int nowIndex, int maxIndex)
    {
        Owner.SetActive(true);
        cont.SetActive(false);
        titleText.Value = QuestCaption.OfBattle().Title;
        battleText.Show(nowIndex + 1, maxIndex);
        price.Show(Price);
        PlayerBgAnimation();
    }

    public void ReleveBtnClick() => Offers.Priced("huafeishuijinfuhuoqueren", Price, () => Offers.Spend(Price, Relive)).Show();

    public void QuitBtnClick()
    {
        var question = Offers.Question("fangqifuhuoqueren", QuitCallBack);

        // The text names the price of going on, which Question doesn't fill in.
        question.msg = LanguageManager.Get("fangqifuhuoqueren", Price);
        question.isDanger = true;
        question.asksToGiveUpFight = true;
        question.hasHeadline = true;
        question.Show();
    }

    protected override void OnFrame() => crystals.Show(DataManage.Player.coin);

    private void PlayerBgAnimation()
    {
        reddening?.Kill();
        redBg.Alpha = 0;
        reddening = redBg.TweenAlpha(RedAlpha, RedSeconds).OnComplete(() => cont.SetActive(true));
    }

    private void Relive() => this.Ask<BattleReliveApi>(request => request.BattleRelive()).Then(ReliceApiCallBack);

    private void ReliceApiCallBack()
    {
        Owner.SetActive(false);
        BattleManage.Running.ResurrectionAllFriends();
    }

    private void QuitCallBack()
    {
        Owner.SetActive(false);
        BattleResultPanelScript.OpenFor(isWin);
    }
}
