namespace Yorunami.Client;

public class StoryBattleManage : BattleManage
{
    private const string BossWarningEffect = "10121";
    private const int RecoveryEffectList = 20831;

    private Action? hpRecoveryCallBack;

    // How many heroes recover HP after the wave.
    private int heroNum;

    // For how many heroes the effect of the recovery has been shown.
    private int eventNum;

    protected override BattleModel Model => BattleModel.Quest;

    public override void hpRecoveryAllFriends(Action callBack)
    {
        var quest = battleData.questData;
        var living = friendTroops.GetHeros().Where(hero => !hero.mUnitLogic.IsDead).ToList();
        hpRecoveryCallBack = callBack;
        heroNum = living.Count;
        eventNum = 0;
        Log.Warning("一共有几个人活着:", heroNum);

        // After a victory a hero is still alive, unless a developer has forced the victory.
        if (heroNum == 0)
        {
            Log.Warning("我方死完了结束游戏!");
            GameOver(isAllHeroOver: true);
            return;
        }

        if (battleData.IsLastWave)
        {
            callBack();
            return;
        }

        if (quest.skillsCD > 0) living.ForEach(hero => hero.ChangeWaitCDSkillTime(-quest.skillsCD));
        if (quest.hpRecoveryScale > 0) Recover(living, quest.hpRecoveryScale);
        else callBack();
    }

    public override void ResurrectionAllFriends()
    {
        base.ResurrectionAllFriends();

        // In the tutorial's first battle, some heroes enter only with the second wave.
        foreach (var hero in friendTroops.GetHeros().Where(hero => hero.HasEntered))
        {
            hero.mUnitLogic.AddHP(hero.mUnitLogic.maxHP);
            hero.Resurrection();
        }

        DropAllActions();
        InitBattleQueueMange();
        SkillManager.GetInstance().ForceResetCombinedSkillUseState();
        SelectDefaultFriend();
        Hud.isWaitGameOver = false;

        // If the last enemy died together with the last hero, the battle is now won.
        Queue?.EndIfDecided();
    }

    protected override void PlayCutin()
    {
        base.PlayCutin();
        Hud.ShowSceneTitle(
            battleData.stageDataOfIndex, battleData.battleNum, battleData.isBossBattle, battleData.battleNovra,
            PlayCutinCallBack);
    }

    protected override void PlayBossInStageShow()
    {
        // Against a boss, the actions don't move the camera. The title of the next wave allows that again.
        Settings.isCameraEffectOpen = false;
        if (MasterDataManage.GetMasterData<MEffect>(battleData.questData.bossStageShow) is not { } entrance)
        {
            EndOpening();
            return;
        }

        var scene = Owner.Parent ?? Owner;
        PlayThen(MasterDataManage.GetMasterData<MEffect>(BossWarningEffect), scene, DeathEffectComplete);
        var boss = enemyTroops.GetHeros().FirstOrDefault(view => view.mUnitLogic.isBoss);

        ShowGuard.Try(() => Stage.PlayEffect(entrance, enemyTroops.Owner, boss?.Figure));
    }

    // Lets the fight begin when the boss's warning has ended.
    private void DeathEffectComplete() => EndOpening();

    private void Recover(List<BattleHero> living, int percent)
    {
        var effect = MasterDataManage.GetMasterData<MEffectList>(RecoveryEffectList)?.mEffectList.FirstOrDefault()?.GetMEffect();
        foreach (var hero in living)
        {
            var amount = (int)Math.Ceiling(hero.mUnitLogic.maxHP * (double)percent / 100);
            hero.mUnitLogic.AddHP(amount);
            hero.SetHpBar(amount, EElementalStatus.ORDINARY);
            PlayThen(effect, hero.Owner, hpRecoveryEffectComplete);
        }
    }

    private void hpRecoveryEffectComplete()
    {
        if (++eventNum == heroNum) hpRecoveryCallBack?.Invoke();
    }

    private void PlayThen(MEffect? effect, SceneObject target, Action finished)
    {
        if (effect is null)
        {
            finished();
        }
        else
        {
            ShowGuard.Try(() => Stage.PlayEffect(effect, target, figure: null));
            Delay(finished, BattlePace.Of(effect));
        }
    }
}
