namespace Yorunami.Fight;

/// <summary>Adds up what each skill has done in a whole battle, and how much damage each hero has taken.</summary>
internal sealed class Tally
{
    private readonly Dictionary<(bool IsEnemy, string User, MSkillData Skill), SkillSum> skills = [];
    private readonly Dictionary<string, int> damageTaken = [];

    /// <summary>Counts a use of the action's skill.</summary>
    public void Count(SkillEmitter action) => SumOf(action).Uses++;

    /// <summary>Counts a change of a unit's HP.</summary>
    /// <param name="action">The action that has changed the HP, or null if a buff has.</param>
    public void Count(SkillEmitter? action, BattleHero target, int amount)
    {
        if (action is not null) SumOf(action).Amount += amount;
        if (target.IsFriend && amount < 0)
        {
            var name = Wording.NameOf(target);
            damageTaken[name] = damageTaken.GetValueOrDefault(name) - amount;
        }
    }

    public void Write()
    {
        Console.WriteLine("   uses       HP    skill");
        foreach (var ((_, user, skill), sum) in skills.OrderBy(entry => entry.Key.IsEnemy).ThenBy(entry => entry.Key.Skill.id))
            Console.WriteLine($"{sum.Uses,7} {sum.Amount,8:+0;-0;0} {skill.id,8}  {user}: {skill.name}");
        Console.WriteLine($"Damage taken: {string.Join(", ", damageTaken.Select(hero => $"{hero.Key} {hero.Value}"))}");
    }

    private SkillSum SumOf(SkillEmitter action)
    {
        var user = string.Join(", ", action.Performers.Select(unit => unit.mUnitLogic.unitData.name));
        var key = (!action.Item.attacker.IsFriendSide, user, action.Skill);
        skills.TryAdd(key, new SkillSum());
        return skills[key];
    }

    private sealed class SkillSum
    {
        public int Uses { get; set; }
        public int Amount { get; set; }
    }
}
