namespace Yorunami.Client;

/// <summary>
/// The panel at the end of a raid fight. It shows the damage, the points and what is left of the boss. After a defeat, the
/// player can call for help or try again.
/// </summary>
public sealed class ComPanel : Component
{
    private const float FadeSeconds = 1, CountSeconds = 0.5f;

    [Wired] public AlphaGroup alphGroup = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Text bossName = null!, lv = null!, surHp = null!, share = null!;
    [Wired] public BossGauge blood = null!;
    [Wired] public Counter hitHp = null!, ptP = null!, ptG = null!;

    /// <summary>The note that a fever has doubled the points.</summary>
    [Wired] public SceneObject doubled = null!;

    /// <summary>The note that somebody else of the guild was quicker. It says why a victory brings the guild no points.</summary>
    [Wired] public SceneObject mateWasQuicker = null!;

    /// <summary>The button that leads back after a defeat.</summary>
    [Wired] public Button ok = null!;

    /// <summary>The button that leads back after a victory. It is the only one then.</summary>
    [Wired] public Button okAlone = null!;

    /// <summary>The button that calls for help.</summary>
    [Wired] public Button btn1 = null!;

    /// <summary>The button for another try, with its cost.</summary>
    [Wired] public PriceTag btn2 = null!;

    private RaidEventData data = null!;
    private Action back = null!;

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    public void SetData(RaidBattleResult.ResultType type, RaidEventData boss, Action goBack, int personalPt, int guildPt)
    {
        data = boss;
        back = goBack;
        var record = MasterDataManage.Require<MRaidBoss>(boss.bossId);
        var isWin = type == RaidBattleResult.ResultType.win;
        Owner.SetActive(true);
        alphGroup.TweenAlpha(1, FadeSeconds).Eased(Ease.OutQuart);
        RaidEventManager.SetBossIconStyle(element, record.mEnemy.mElementalId);

        // After a victory the bar is just empty. After a defeat it marks the HP that the fight has taken away.
        blood.Show(boss, damage: isWin ? 0 : boss.hitHp);
        bossName.Value = record.name;
        lv.Value = $"Lv.{record.mEnemy.lv}";
        share.Value = blood.Percent;
        surHp.Value = "HP :" + GameUtilTool.NumberThreeSprite(boss.remainderBlood);
        CountUp(hitHp, boss.hitHp);
        CountUp(ptP, personalPt);
        CountUp(ptG, guildPt);
        ptG.Owner.Parent!.SetActive(isWin);

        // Only the fight that beats the boss brings points for the guild.
        var wasBeatenByMate = boss.remainderBlood == 0 && guildPt == 0;
        mateWasQuicker.SetActive(isWin && wasBeatenByMate);
        okAlone.Owner.SetActive(isWin);
        ok.Owner.Parent!.SetActive(!isWin);
        if (isWin) return;
        RaidEventManager.SetHelpBtn(btn1, boss);
        btn2.Show(record.mission_en);

        // If the boss can't be fought any more, the button is grey. A tap on it still asks the server, and then the player is
        // told what has become of the boss.
        if (!Raid.IsStillThere(boss)) btn2.Owner.Add<AlphaGroup>().Grey = true;
    }

    public void Leave()
    {
        UiSound.Tap();
        back();
    }

    private void CountUp(Counter counter, int to)
    {
        counter.Show(0);
        Tween.Number(this, 0, 1, CountSeconds, part => counter.Show((int)Math.Round((double)to * part)));
    }

    private void FightAgain()
    {
        UiSound.Tap();
        Raid.UpdateRaidEventData(Owner, data, ifThere: () => Raid.ReadyFight(data), ifOver: back);
    }
}
