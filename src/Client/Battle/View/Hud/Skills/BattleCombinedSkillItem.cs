namespace Yorunami.Client;

/// <summary>
/// The card of a union skill, with its members. A tap on the card fires the skill, and so does pulling the card up.
/// </summary>
public sealed class BattleCombinedSkillItem : HoldButton, IDragHandler
{
    private const string ReadyKey = "hudUnionReady";
    private const float TitleInsets = 36, FaceStep = 42;
    private const float PullToFire = 56, SpringBackSeconds = 0.2f;

    [Wired] public Text title = null!;
    [Wired] public SceneObject ready = null!;
    [Wired] public List<GameImage> faces = [];

    private UnionSkillData? union;

    private int unionSlot;
    private List<UnitLogic> members = [];
    private List<BattleHero> shownMembers = [];
    private Vector3 home;
    private Tween? springBack;

    private bool followsPointer;

    /// <summary>How much of the skill's cost the gauge holds, from 0 to 1.</summary>
    public float Share
    {
        get
        {
            var cost = union?.skillData?.unitSkill?.costPoint ?? 0;
            return cost > 0 ? Math.Min(1, (float)Manager.UnionEnergy / cost) : 1;
        }
    }

    /// <summary>The language key of the word for the card's state, or null while the gauge is still filling.</summary>
    public string? StateKey
    {
        get
        {
            if (IsUnionSkillUnderWay) return "hudAboutToAct";
            if (!AreShownMembersFit) return "hudUnionBroken";
            return Share >= 1 ? ReadyKey : null;
        }
    }

    private static SkillManager Manager => SkillManager.GetInstance();

    private static bool IsUnionSkillUnderWay => Manager.isWaitUse || BattleManage.GetInstance() is { IsUnionStriking: true };

    private bool AreMembersFit => !IsHinderedByBuff && !members.Exists(static member => member.IsDead);

    // Unlike AreMembersFit, this doesn't tell of a death before the stage has shown it.
    private bool AreShownMembersFit => !IsHinderedByBuff && !shownMembers.Exists(static member => member.HasFallen);

    private bool IsHinderedByBuff
    {
        get
        {
            // A plain loop allocates nothing: this is asked in every frame.
            foreach (var member in members)
            {
                if (!CombinationHeroLogic.IsFreeFor(unionSlot, member)) return true;
            }

            return false;
        }
    }

    private bool CanFire => Share >= 1 && AreMembersFit && !IsUnionSkillUnderWay;

    public void Show(UnionSkillData skill)
    {
        union = skill;
        unionSlot = BattleData.GetInstance().unionSkillDatas.ToList().IndexOf(skill);
        members = BattleManage.Running.FriendUnion?.GetUnitLogics(skill.GetUnitIds()) ?? [];
        shownMembers = [.. BattleManage.Running.friendTroops.GetHeros().Where(hero => members.Contains(hero.mUnitLogic))];
        title.Value = skill.skillData!.unitSkill!.name;

        var titleWidth = Transform.Width - TitleInsets - members.Count * FaceStep;
        title.Transform.OffsetMax = title.Transform.OffsetMax with { X = title.Transform.OffsetMin.X + titleWidth };

        // The faces are counted from the right edge of the card, so the last member comes first.
        foreach (var (index, face) in faces.Index())
        {
            face.Owner.SetActive(index < members.Count);
            if (index < members.Count) UIIconFactory.GetUnitIcon(members[^(index + 1)].unitData.mUnitId, face, isBattle: true);
        }

        ready.SetActive(StateKey == ReadyKey);
    }

    public void OnDragBegin(PointerEvent pointer)
    {
        springBack?.Complete();
        home = Transform.LocalPosition;
        followsPointer = CanFire;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!followsPointer) return;
        var parent = Transform.Parent!;
        var pull = (parent.ScreenToLocal(pointer.Position) - parent.ScreenToLocal(pointer.PressPosition)).Y;
        Transform.LocalPosition = home + new Vector3(0, Math.Clamp(pull, 0, PullToFire), 0);
        if (pull < PullToFire) return;

        // The press ends here. Otherwise letting go of the card would be a second tap.
        SpendPress();
        OnDragEnd(pointer);
        Clicked.Invoke();
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (followsPointer) springBack = Transform.TweenLocalPosition(home, SpringBackSeconds).Eased(Ease.OutBack).Unscaled();
        followsPointer = false;
    }

    protected override void OnLateFrame()
    {
        if (union is null) return;
        var isReady = StateKey == ReadyKey;
        var becomesReady = isReady && !ready.ActiveSelf;

        // The tutorial hides the card's background until it explains the card. Until then the card makes no sound.
        var isBackgroundShown = ready.Parent is { ActiveSelf: true };
        if (becomesReady && isBackgroundShown) BattleSounds.Play(BattleSounds.GaugeFull);
        ready.SetActive(isReady);
    }

    protected override void OnTap()
    {
        // While the card is being turned over, a tap does nothing. While a union skill is under way, the gauge already says so,
        // and no hint is needed.
        if (Manager.isChangeMove || IsUnionSkillUnderWay) return;
        if (!CanFire)
        {
            BattleSounds.Play(BattleSounds.Tap);
            Explain(AreMembersFit ? "hudUnionNotYet" : "hudUnionNeedsAll");
            return;
        }

        EngineEventManager.Post(EngineEventType.OnEnterCombinedSkillUse, this);
        Manager.useSkill(union!.skillData!.mUnionSkillId, SkillIconType.Combined, unit: null);
    }

    protected override void OnHold() => ShowTips(TipsType.CombinedSkillShowUnit, union!);
}
