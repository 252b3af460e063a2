namespace Yorunami.Client;

/// <summary>Lets the steps of the tutorial's first battle look at the running battle and change it.</summary>
public static class TutorialLogicEx
{
    private const string SkillCard = "BattleUI/AllCont/SkillBar/SkillCont/SkillItem";

    // The guide points at a unit's face and chest, because units in the front row may hide the rest. These are shares of the
    // unit's height: how far below the unit's top this area begins, how high it is, and how wide.
    private const float AreaTop = 0.08f, AreaHeight = 0.46f, AreaWidth = 0.5f;

    private static TutorialBattleManage Battle => TutorialBattleManage.Inst!;

    public static bool ExistsFriendUnit(this BattleData bd, int mUid) => bd.friends.Any(unit => unit.mUnitId == mUid);

    extension(TutorialLogicItemBase step)
    {
        public TutorialView view => TutorialViewController.Inst.ShowTutorialView();

        /// <summary>Whether the event says that the energy bar of one of these units is full.</summary>
        public bool Check_UnitLogicActionStatusChange_LineUpAttack(EngineEvent e, IEnumerable<UserUnitData> units)
        {
            var unit = (UnitLogic)e.eventParams!;
            Log.Warning(unit.status, unit.unitData.mUnitId);
            var isFull = unit.status is UnitLogicActionStatus.LineUpAttack or UnitLogicActionStatus.Attack;
            return isFull && IsOfSameKindAsAny(unit, units);
        }

        public bool Check_OnExecuteAttack(EngineEvent e, IEnumerable<UserUnitData> units) =>
            IsOfSameKindAsAny(((BattleItem)e.eventParams!).attacker, units);

        public void SetPause(bool io)
        {
            Log.Warning("SetPause", io);
            Battle.pause = io;
        }

        public int ChangeLuck(UserUnitData unitData, int value)
        {
            var unit = LogicOf(unitData).unitData;
            var before = unit.luck;
            unit.luck = value;
            return before;
        }

        public void ChangeAttack(UserUnitData unitData, int value) => LogicOf(unitData).unitData.attack = value;

        /// <summary>The card of a skill on the skill bar. The index counts from 0, which is the ordinary attack.</summary>
        public Transform GetSkillBtn(int skillIndex) =>
            // The first card has no number in its name.
            TutorialView.Find(skillIndex is 1 or 2 ? $"{SkillCard} ({skillIndex})" : SkillCard)!;

        /// <summary>Points at a unit until the player taps it. The tap selects a hero, or makes an enemy the target.</summary>
        /// <param name="unitLogic">Any unit of the same side.</param>
        public void MainUnitSelectShow(UnitLogic unitLogic, string unitName, Action back)
        {
            // Despite its name, a BattleHero can also be the view of an enemy.
            var figure = ((BattleHero)Battle.GetUnit(unitName)).Figure;
            var feet = OnCanvas(figure.PointOf("ground"));
            var top = OnCanvas(figure.Top);
            var height = top.Y - feet.Y;
            var middle = top.Y - height * (AreaTop + AreaHeight / 2);

            // The X and Y that ShowFinger takes are those of the area's middle, and not of its corner.
            var faceAndChest = new Rect(top.X, middle, height * AreaWidth, height * AreaHeight);
            step.view.ShowFinger(faceAndChest, arrawUp: false, exCircal: true).LightSpot();
            step.view.SetBtn(null, AutoDes: true, call: () =>
            {
                Touch(unitLogic, unitName);
                back();
            });
        }
    }

    public static UnitLogic LogicOf(UserUnitData unitData) =>
        Battle.Queue!.heroTroops.Concat(Battle.Queue.monsterTroops).First(unit => unit.unitData.unitId == unitData.unitId);

    /// <summary>
    /// Acts as if the player had touched the unit with this name. The battle accepts the touch even while it is stopped.
    /// </summary>
    /// <param name="unitLogic">Any unit of the same side.</param>
    public static void Touch(UnitLogic unitLogic, string unitName)
    {
        // Each unit has an event of its own, but all units of a side share a handler. It finds the unit by the name that is sent.
        var touch = BattleManage.TouchEventOf(unitLogic);
        Battle.canSelectUnit.Add(unitName);
        Battle.Unpaused(() => EngineEventManager.Post(touch, new object[] { unitName, Input.PointerPosition }));
        Log.Warning("MainUnitSelectShow", touch);
    }

    private static Vector2 OnCanvas(Vector3 point) =>
        WorldToScreen.BattleWorldToUIPoint(point, new Vector2(Canvas.ScreenScale));

    private static bool IsOfSameKindAsAny(UnitLogic unit, IEnumerable<UserUnitData> units) =>
        units.Any(other => other.mUnitId == unit.unitData.mUnitId);
}
