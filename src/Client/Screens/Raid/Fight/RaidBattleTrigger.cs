namespace Yorunami.Client;

/// <summary>
/// Shows a raid boss that the player has found in a quest. The quest's result first shows the boss's shadow and an alarm. Then a
/// window opens, from which the player can fight the boss or call for help.
/// </summary>
public sealed class RaidBattleTrigger : Component
{
    private const float WindowSeconds = 0.2f;

    private static readonly Color InTheDark = Color.FromRgb(0x2A1450);

    [Wired] public AlphaGroup fade = null!, alarmText = null!, darkness = null!, heading = null!;
    [Wired] public Animator alarm = null!;
    [Wired] public BossPicture bossTex = null!;
    [Wired] public SceneObject eye = null!;
    [Wired] public List<SceneObject> rare = [];
    [Wired] public Transform infoWin = null!, bossPlace = null!;
    [Wired] public ElementIcon bossTypeIcon = null!;
    [Wired] public Text bossName = null!, bossLv = null!, description = null!, surHp = null!, surTime = null!;
    [Wired] public BossGauge blood = null!;
    [Wired] public SceneObject helpOn = null!;
    [Wired] public PriceTag fightBtn = null!;

    private int shownTime;
    private bool isClosing;
    private bool callsForHelp;

    public RaidEventData? data { get; private set; }

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    private MRaidBoss Boss => MasterDataManage.Require<MRaidBoss>(data!.bossId);

    public void Init(RaidEventData boss)
    {
        data = boss;
        BeginAm();
        UiSound.Play(Boss.is_rare ? "68_Raid_Found_Rare" : "67_Raid_Found");
    }

    public void Close()
    {
        if (isClosing || !infoWin.Owner.ActiveSelf) return;
        isClosing = true;
        fade.TweenAlpha(0, WindowSeconds).Eased(Ease.InQuad);
        infoWin.TweenScale(0, WindowSeconds).Eased(Ease.InBack).OnComplete(Owner.Destroy);
        UiSound.Cancel();
    }

    protected override void OnFrame()
    {
        // The boss's shadow has glowing eyes, whose parent object stands at the shadow's feet. When the head moves up or down,
        // the parent is scaled, so that the eyes stay on the head.
        if (eye.Parent is { IsActive: true } eyes)
            eyes.Transform.LocalScale = new Vector3(bossTex.stand.HeadHeight / bossTex.stand.Height);

        if (data is null || data.SurTime == shownTime) return;
        shownTime = data.SurTime;
        GameTimeManager.WriteHours(surTime, Math.Max(shownTime, 0));
    }

    protected override void OnDestroyed()
    {
        // The guild is called only now, because the player may have switched the call off again. When the game ends or
        // restarts, no request can be sent.
        var canAsk = Device.IsPlaying && NoReturnSendServiceAPI.isLoginSuccess;
        if (callsForHelp && canAsk) Raid.SetHelp(data!, apiObj: null, call: null);
    }

    private void BeginAm()
    {
        bossTex.stand.Tint = InTheDark;
        bossTex.Show(Boss);
        rare.ForEach(mark => mark.SetActive(Boss.is_rare));

        // The table has the places of the eyes, in hundredths of the boss's height, such as "-10.3 61.8|8.9 61.8".
        foreach (var place in Boss.eyes.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split(' ')))
        {
            var light = eye.Copy(eye.Parent);
            light.Transform.AnchoredPosition = new Vector2(place[0].ToFloat(), place[1].ToFloat()) * bossTex.stand.Height / 100;
            light.SetActive(true);
        }
    }

    // Called by the alarm's clip at its end.
    private void ShowInfoWin()
    {
        alarm.Enabled = false;
        EndAlarm();
        RaidEventManager.SetBossIconStyle(bossTypeIcon, Boss.mEnemy.mElementalId);
        bossName.Value = Boss.name;
        bossLv.Value = $"Lv.{Boss.mEnemy.lv}";

        description.Value = Boss.mEnemy.description;
        surHp.Value = "HP:" + GameUtilTool.NumberThreeSprite(Boss.mEnemy.hp);
        infoWin.Owner.SetActive(true);
        blood.Show(data!);
        fightBtn.Show(Boss.mission_en);
        infoWin.LocalScale = Vector3.Zero;
        infoWin.TweenScale(1, WindowSeconds).Eased(Ease.OutBack).OnComplete(() =>
        {
            // A guide of the tutorial must not begin in a window that is closing.
            if (!isClosing) GlobalEvent.inst.Dispatch(GlobalEventType.TutorialWaitSomething, this);
        });
    }

    private void EndAlarm()
    {
        var stand = bossTex.stand;
        eye.Parent!.SetActive(false);
        Tween.To(this, () => stand.Tint, tint => stand.Tint = tint, Color.White, WindowSeconds);
        bossTex.Transform.TweenPosition(bossPlace.Position, WindowSeconds);
        bossTex.Transform.TweenScale(bossPlace.LocalScale, WindowSeconds);
        foreach (var part in new[] { alarmText, darkness })
            part.TweenAlpha(0, WindowSeconds).OnComplete(() => part.Owner.SetActive(false));
        heading.Owner.SetActive(true);
        heading.TweenAlpha(1, WindowSeconds);
    }

    private void ClickHelp()
    {
        callsForHelp = !callsForHelp;
        helpOn.SetActive(callsForHelp);
        UiSound.Tap();
    }

    private void ClickFight()
    {
        if (isClosing) return;
        Raid.ReadyFight(data!);
        UiSound.Tap();
    }
}
