namespace Yorunami.Client;

/// <summary>A union skill's card: its members, and how much of its cost the gauge holds. A tap fires it.</summary>
public sealed class BattleCombinedSkillItem : HoldButton
{
    private const float FillPerSecond = 2.5f, TitleInsets = 36, FaceStep = 42;


    [Wired] public Text title = null!, state = null!;
    [Wired] public Counter percent = null!;
    [Wired] public Image gauge = null!;
    [Wired] public SceneObject ready = null!;
    [Wired] public List<GameImage> faces = [];

    private UnionSkillData? union;
    private List<UnitLogic> members = [];

    private static SkillManager Bar => SkillManager.GetInstance();

    private float Share =>
        union?.skillData?.unitSkill is { costPoint: > 0 and var cost } ? Math.Min(1, (float)Bar.UnionEnergy / cost) : 1;

    private bool AreMembersFit =>
        members.TrueForAll(static member => !member.IsDead && member.status != UnitLogicActionStatus.BeingControlled);

    private bool CanFire => Share >= 1 && AreMembersFit && !Bar.isWaitUse;

    public void Show(UnionSkillData skill)
    {
        union = skill;
        members = BattleManage.Running.FriendUnion?.GetUnitLogics(skill.GetUnitIds()) ?? [];
        title.Value = skill.skillData!.unitSkill!.name;
        title.Transform.OffsetMax = title.Transform.OffsetMax with
        {
            X = title.Transform.OffsetMin.X + Transform.Width - TitleInsets - members.Count * FaceStep,
        };
        foreach (var (index, face) in faces.Index())
        {
            face.Owner.SetActive(index < members.Count);
            if (index < members.Count) UIIconFactory.GetUnitIcon(members[^(index + 1)].unitData.mUnitId, face, isBattle: true);
        }

        gauge.Fill = Share;
        ready.SetActive(CanFire);
    }

    protected override void OnLateFrame()
    {
        if (union is null) return;
        if (CanFire && !ready.ActiveSelf) BattleSounds.Play(BattleSounds.GaugeFull);
        ready.SetActive(CanFire);
        gauge.Fill = Math.Min(Share, gauge.Fill + FillPerSecond * Clock.UnscaledDelta);

        var key = Bar.isWaitUse ? "hudUnionWaits" : !AreMembersFit ? "hudUnionBroken" : CanFire ? "hudUnionReady" : null;
        state.Value = key is null ? "" : LanguageManager.Get(key);
        percent.Enabled = key is null;
        percent.Show((int)(Share * 100));
    }

    protected override void OnTap()
    {
        if (!CanFire || Bar.isChangeMove) return;
        EngineEventManager.Post(EngineEventType.OnEnterCombinedSkillUse, this);
        Bar.useSkill(union!.skillData!.mUnionSkillId, SkillIconType.Combined, null);
    }

    protected override void OnHold() => ShowTips(TipsType.CombinedSkillShowUnit, union!);
}
