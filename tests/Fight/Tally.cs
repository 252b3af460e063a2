namespace Yorunami.Fight;

/// <summary>What each skill did in the whole battle, and what each hero had to take.</summary>
internal sealed class Tally
{
    private readonly Dictionary<(bool IsEnemy, string User, MSkillData Skill), SkillSum> skills = [];
    private readonly Dictionary<string, int> damageTaken = [];

    public void Count(SkillEmitter action) => SumOf(action).Uses++;

    /// <param name="action">None when a buff changed the HP.</param>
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
