namespace Yorunami.Client;

/// <summary>What the steps of the first battle ask of the running battle, and do to it.</summary>
public static class TutorialLogicEx
{
    private const string SkillCard = "BattleUI/AllCont/SkillBar/SkillCont/SkillItem";

    /// <summary>Shares of a unit's height: from below its bar to its chest, where the front row begins to hide it.</summary>
    private const float BelowTheBar = 0.08f, FaceAndChest = 0.46f, WidthOfAFace = 0.5f;

    private static TutorialBattleManage Battle => TutorialBattleManage.Inst!;

    public static bool ExistsFriendUnit(this BattleData bd, int mUid) => bd.friends.Any(unit => unit.mUnitId == mUid);

    extension(TutorialLogicItemBase step)
    {
        public TutorialView view => TutorialViewController.Inst.ShowTutorialView();

        /// <summary>One of these units has filled its bar.</summary>
        public bool Check_UnitLogicActionStatusChange_LineUpAttack(EngineEvent e, IEnumerable<UserUnitData> units)
        {
            var unit = (UnitLogic)e.eventParams!;
            Log.Warning(unit.status, unit.unitData.mUnitId);
            return unit.status is UnitLogicActionStatus.LineUpAttack or UnitLogicActionStatus.Attack && IsAmong(unit, units);
        }

        /// <summary>One of these units has struck.</summary>
        public bool Check_OnExecuteAttack(EngineEvent e, IEnumerable<UserUnitData> units) =>
            IsAmong(((BattleItem)e.eventParams!).attacker, units);

        public void SetPause(bool io)
        {
            Log.Warning("SetPause", io);
            Battle.pause = io;
        }

        /// <returns>The luck that the unit had.</returns>
        public int ChangeLuck(UserUnitData unitData, int value)
        {
            var unit = LogicOf(unitData).unitData;
            (var before, unit.luck) = (unit.luck, value);
            return before;
        }

        /// <summary>The hero's skills stay as they were built.</summary>
        public void ChangeAttack(UserUnitData unitData, int value) => LogicOf(unitData).unitData.attack = value;

        public Transform GetSkillBtn(int skillIndex) =>
            TutorialView.Find(skillIndex is 1 or 2 ? $"{SkillCard} ({skillIndex})" : SkillCard)!;

        /// <summary>Points at the unit of that name. The tap selects a hero, or makes an enemy the target.</summary>
        public void MainUnitSelectShow(UnitLogic unitLogic, string unitName, Action back)
        {
            var figure = ((BattleHero)Battle.GetUnit(unitName)).Figure;
            var (feet, top) = (OnCanvas(figure.PointOf("ground")), OnCanvas(figure.Top));
            var height = top.Y - feet.Y;
            var middle = top.Y - height * (BelowTheBar + FaceAndChest / 2);
            var face = new Rect(top.X, middle, height * WidthOfAFace, height * FaceAndChest);
            step.view.ShowFinger(face, arrawUp: false, exCircal: true)
                .LightSpot();
            step.view.SetBtn(null, AutoDes: true, call: () =>
            {
                Touch(unitLogic, unitName);
                back();
            });
        }
    }

    /// <summary>The unit as it fights; of two with one id, the first.</summary>
    public static UnitLogic LogicOf(UserUnitData unitData) =>
        Battle.Queue!.heroTroops.Concat(Battle.Queue.monsterTroops).First(unit => unit.unitData.unitId == unitData.unitId);

    /// <summary>Raises what a finger on the unit would, and lets the battle take it in spite of its pause.</summary>
    public static void Touch(UnitLogic unitLogic, string unitName)
    {
        var touch = BattleManage.TouchEventOf(unitLogic);
        Battle.canSelectUnit.Add(unitName);
        Battle.Unpaused(() => EngineEventManager.Post(touch, new object[] { unitName, Input.PointerPosition }));
        Log.Warning("MainUnitSelectShow", touch);
    }

    private static Vector2 OnCanvas(Vector3 point) =>
        WorldToScreen.BattleWorldToUIPoint(point, new Vector2(Canvas.ScreenScale));

    private static bool IsAmong(UnitLogic unit, IEnumerable<UserUnitData> units) =>
        units.Any(other => other.mUnitId == unit.unitData.mUnitId);
}
