/*
 * Turns the callbacks of a running battle into console lines, and feeds the same events to a
 * Tally. Actions come through the show's ActionStarted event, to which OnLateFrame subscribes once
 * a show exists. HP changes come through ShowHpChange, which looks for the cause: recovery, a
 * ticking buff, a blow, or else another buff. Falls and buffs have no callback here, so
 * OnLateFrame finds them by comparing each unit with what it was like a frame before. A unit has
 * to pass through AddUnit before its HP changes.
 */
namespace Yorunami.Fight;

/// <summary>
/// Stands in for the HUD and writes down what that would show: who acts, with which skill, on whom, the numbers and their
/// reasons.
/// </summary>
internal sealed class Narrator : SilentCanvas
{
    private const string Indent = "            ";

    /// <summary>
    /// What each unit carried when last looked at. A change of HP is matched against these lists,
    /// and so against the buffs of an earlier frame, which still include one that ends with its
    /// last tick.
    /// </summary>
    private readonly Dictionary<BattleHero, List<BuffLogic>> buffsSeen = [];
    private readonly HashSet<BattleHero> fallen = [];
    private BattleShow? show;

    public Tally Tally { get; } = new();

    /// <summary>
    /// Also true when there is no battle or no queue, since the pattern matches only a queue that
    /// says the game is not over.
    /// </summary>
    private static bool IsWaveDecided => BattleManage.GetInstance() is not { Queue.isGameOver: false };

    public override void ShowWaveTitle(int waveIndex, int waveCount, bool isBoss)
    {
        // Empties the lists but keeps the units. Buffs lost between waves are thus not told as
        // lost, and those still carried are told anew.
        foreach (var seen in buffsSeen.Values) seen.Clear();
        Console.WriteLine();
        Tell($"Wave {waveIndex + 1} of {waveCount}{(isBoss ? ", the boss" : "")}");
    }

    public override void AddUnit(BattleHero unit)
    {
        buffsSeen[unit] = [];
        Add($"{Wording.NameOf(unit)}: {Wording.StatsOf(unit.mUnitLogic.unitData)}");
    }

    public override void ShowHpChange(BattleHero unit, HpChange change)
    {
        var line = $"{Wording.NameOf(unit)} {change.Amount:+0;-0} → {unit.ShownHp}/{unit.mUnitLogic.maxHP}";
        // The order of the cases matters: the first that fits wins, and only the last three reach
        // the tally. Recovery is left out of it, and a buff's change is counted without an action,
        // so that no skill gets the credit.
        if (IsWaveDecided)
        {
            Tell($"{line}  (recovery between waves)");
        }
        else if (TickingBuff(unit, change) is { } buff)
        {
            Tell($"{line}  ({buff.mAttachBuff.name})");
            Tally.Count(null, unit, change.Amount);
        }
        else if (show?.Current is { } action && IsBlowOf(action, unit, change))
        {
            Add($"{line}  ({Wording.ReasonsOf(action, unit, change)})");
            Tally.Count(action, unit, change.Amount);
        }
        else
        {
            Add($"{line}  (by a buff in this action)");
            Tally.Count(null, unit, change.Amount);
        }
    }

    public override void ShowTreasureBox(TreasureBoxData box) => Tell($"A treasure box of rarity {box.mTreasureBoxRarity}");

    protected override void OnLateFrame()
    {
        if (show is null) FollowTheShow();
        // While this returns, fallen and buffsSeen stand still. A unit that fell in one wave and
        // was raised before the next is told to rise once the next is under way.
        if (IsWaveDecided) return;

        foreach (var (unit, seen) in buffsSeen.Where(entry => entry.Key != null))
        {
            // Add is true only for a unit not yet in the set and Remove only for one that was in
            // it, so a fall or a rise is told once and not in each frame.
            var hasChanged = unit.HasFallen ? fallen.Add(unit) : fallen.Remove(unit);
            if (hasChanged) Add($"{Wording.NameOf(unit)} {(unit.HasFallen ? "falls" : "rises")}");
            TellBuffs(unit, seen);
        }
    }

    private static void Tell(string line) => Console.WriteLine($"{Clock.RealTime,7:0.0} s  {line}");

    private static void Add(string detail) => Console.WriteLine(Indent + detail);

    private static void TellBuffs(BattleHero unit, List<BuffLogic> seen)
    {
        var carried = unit.mUnitLogic.GetAllBuffs();
        if (!unit.mUnitLogic.IsDead)
        {
            // A buff that is replaced by one of the same kind is only renewed.
            foreach (var buff in seen.Where(buff => !carried.Exists(other => other.mAttachBuff == buff.mAttachBuff)))
                Tell($"{Wording.NameOf(unit)} loses {buff.mAttachBuff.name}");
            // Losses are judged by mAttachBuff, gains by the BuffLogic itself. A renewed buff with
            // a new BuffLogic is therefore told as gained again, but not as lost.
            foreach (var buff in carried.Except(seen)) Add($"{Wording.NameOf(unit)} gets {Wording.Describe(buff.mAttachBuff)}");
        }

        // Done for the dead too, though nothing is told of them, so that a unit that rises is
        // compared with its latest buffs.
        seen.Clear();
        seen.AddRange(carried);
    }

    private static bool IsBlowOf(SkillEmitter action, BattleHero unit, HpChange change) =>
        action.Item.GetBattleResultItems(unit.mUnitLogic)?.Exists(result =>
            result is { battleResultItemType: BattleResultItemType.HP, unitUIName: null }
                && result.value == change.Amount) == true;

    /// <summary>
    /// Needs a buff of the unit and a result with the same BuffId and the same amount. With no
    /// buffs seen, Find never runs the test, and so show may still be null.
    /// </summary>
    private BuffLogic? TickingBuff(BattleHero unit, HpChange change) => buffsSeen[unit].Find(buff =>
        show!.battleContext.battleResultItems.Exists(result => result.buffId == buff.BuffId && result.value == change.Amount));

    /// <summary>
    /// Called in each late frame until there is a show. As show is then set, the event gets its
    /// handler only once and no action is told twice.
    /// </summary>
    private void FollowTheShow()
    {
        show = BattleManage.GetInstance()?.battleShow;
        if (show is not null) show.ActionStarted += TellAction;
    }

    private void TellAction(SkillEmitter action)
    {
        Tell($"{Wording.NamesOf(action.Performers)}: {action.Skill.name} on {Wording.NamesOf(action.Targets)}"
            + (action.Item.isClearEnergy ? "" : " (counter-attack)"));
        Tally.Count(action);
    }
}
