namespace Yorunami.Fight;

/// <summary>
/// Stands in for the HUD and writes what it is shown: who acts, with what, on whom, the numbers and their reasons.
/// </summary>
internal sealed class Narrator : SilentCanvas
{
    private const string Indent = "            ";

    private readonly Dictionary<BattleHero, HashSet<ShownBuff>> buffsSeen = [];
    private readonly HashSet<BattleHero> fallen = [];
    private BattleShow? show;
    private bool isBetweenWaves;

    public override void ShowWaveTitle(int waveIndex, int waveCount, bool isBoss, Action finished)
    {
        isBetweenWaves = true;
        Console.WriteLine();
        Tell($"Wave {waveIndex + 1} of {waveCount}{(isBoss ? ", the boss" : "")}");
        base.ShowWaveTitle(waveIndex, waveCount, isBoss, finished);
    }

    public override void AddUnit(BattleHero unit)
    {
        var record = unit.mUnitLogic.unitData;
        buffsSeen[unit] = [];
        Console.WriteLine($"{Indent}{NameOf(unit)}: level {record.lv}, {record.elementalType}, HP {record.hp}, "
            + $"attack {record.totalAttack}, magic {record.totalMagic}, guard {record.totalGuard}, "
            + $"speed {record.totalSpeed}, luck {record.totalLuck}");
    }

    public override void ShowHpChange(BattleHero unit, HpChange change)
    {
        var line = $"{NameOf(unit)} {change.Amount:+0;-0} → {unit.ShownHp}/{unit.mUnitLogic.maxHP}";
        if (show?.Current is { IsOver: false } action && IsBlowOf(action, unit, change))
        {
            Console.WriteLine($"{Indent}{line}{Reasons(action, unit, change)}");
        }
        else
        {
            Tell(line);
        }
    }

    public override void ShowTreasureBox(TreasureBoxData box) => Tell($"A treasure box of rarity {box.mTreasureBoxRarity}");

    protected override void OnLateFrame()
    {
        if (show is null && (show = BattleManage.GetInstance()?.battleShow) is not null)
        {
            show.ActionStarted += TellAction;
            show.ActionStarted += _ => isBetweenWaves = false;
        }

        foreach (var (unit, seen) in buffsSeen.Where(entry => entry.Key != null))
        {
            TellBuffs(unit, seen);
            if (unit.HasFallen ? fallen.Add(unit) : fallen.Remove(unit))
            {
                Console.WriteLine($"{Indent}{NameOf(unit)} {(unit.HasFallen ? "falls" : "rises")}");
            }
        }
    }

    private static void Tell(string line) => Console.WriteLine($"{Clock.RealTime,7:0.0} s  {line}");

    private static string NameOf(BattleHero unit) =>
        unit.mUnitLogic.unitData.name + (unit.IsFriend ? "" : $" {(char)('A' + unit.mUnitLogic.index)}");

    private static string NamesOf(IEnumerable<BattleHero> units) => string.Join(", ", units.Select(NameOf));

    private static void TellAction(SkillEmitter action) => Tell(
        $"{NamesOf(action.Performers)}: {action.Skill.name} on {NamesOf(action.Targets)}"
        + (action.Item.isClearEnergy ? "" : " (counter-attack)"));

    private void TellBuffs(BattleHero unit, HashSet<ShownBuff> seen)
    {
        foreach (var buff in seen.Except(unit.ShownBuffs).ToList())
        {
            seen.Remove(buff);
            if (!unit.HasFallen && !isBetweenWaves)
            {
                Tell($"{NameOf(unit)} loses {buff.Record.name}");
            }
        }

        foreach (var buff in unit.ShownBuffs.Where(seen.Add))
        {
            Console.WriteLine($"{Indent}{NameOf(unit)} gets {buff.Record.name}: {buff.Record.description}");
        }
    }

    private static bool IsBlowOf(SkillEmitter action, BattleHero unit, HpChange change) =>
        action.Item.GetBattleResultItems(unit.mUnitLogic)?.Exists(result =>
            result is { battleResultItemType: BattleResultItemType.HP, unitUIName: null }
                && result.value == change.Amount) == true;

    private static string Reasons(SkillEmitter action, BattleHero unit, HpChange change)
    {
        var turn = action.Item.Turns.First(turn => turn.defender == unit.mUnitLogic);
        var value = BattleHandle.CalculateAttackValue(turn.battleAttackerStatus, turn.Skill);
        var factor = turn.Skill.GetTotalSkillFactor(action.Skill);
        var reasons = new List<(string Name, float Factor)>();
        if (action.Skill.skillType is not (ESkillType.RESTORE or ESkillType.RESURRECTION))
        {
            reasons.Add(change switch
            {
                { IsMiss: true } => ("miss", BattleHandle.MissFactor),
                { IsCritical: true } => ("critical", BattleHandle.CriticalFactor),
                _ => ("", 1),
            });
            reasons.Add(change.Element switch
            {
                EElementalStatus.GOOD => ("weak spot", BattleHandle.AdvantageFactor),
                EElementalStatus.ADVERSE => ("resisted", BattleHandle.DisadvantageFactor),
                _ => ("", 1),
            });
            var defender = turn.battleDefenderStatus;
            reasons.Add(($"guard {defender.totalGuard}:", BattleHandle.CalculateDefenseValue(defender)));
        }

        reasons.RemoveAll(reason => reason.Name == "");
        var unbuffed = (int)reasons.Aggregate(value, (product, reason) => product * reason.Factor);
        return $"  ({action.Skill.dependValue.ToString().ToLowerInvariant()} {value / factor:0} × {factor:0.##}"
            + string.Concat(reasons.Select(reason => $" × {reason.Name} {reason.Factor:0.##}"))
            + (unbuffed == Math.Abs(change.Amount) ? ")" : $" = {unbuffed}, changed by buffs)");
    }
}
