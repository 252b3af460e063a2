using System.Text.RegularExpressions;

namespace Yorunami.Pack;

/// <summary>
/// Reads what a skill does from the text that the player reads. So a skill always does what its text says. A text has one or
/// more phrases, with 。 between them. Each phrase is written "[targets] [n%で] what [（n秒）]": on whom it acts, the chance in per
/// cent, what happens, and for how many seconds. If a phrase names no targets, it has the targets of the phrase before.
/// </summary>
public static partial class EffectText
{
    private const string LeaderMark = "リーダー：";

    // The strength that each size means, in per cent of the user's stat.
    private static readonly Dictionary<string, int> DamageSizes =
        new() { [""] = 100, ["小"] = 80, ["中"] = 130, ["大"] = 180, ["特大"] = 250 };
    private static readonly Dictionary<string, int> HealingSizes = new() { ["小"] = 40, ["中"] = 60, ["大"] = 120 };

    // The patterns of texts that describe an effect, and don't just name it. The first one that matches is taken.
    private static readonly (Regex Pattern, Func<Match, LaidEffect> Read)[] EffectPatterns =
    [
        (Whole(@"(攻撃|魔力|防御|速度|運|命中)([+-])(\d+)(%?)"), found => new(found.Text(1) + (found.Text(2) == "+" ? "UP" : "DOWN"))
        {
            Value = found.Int(3), InPoints = found.Text(4) == "",
        }),
        (Whole(@"シールド（最大HPの(\d+)%、(\d+)秒）"), found => new("シールド") { Value = found.Int(1), Seconds = found.Int(2) }),
        (Whole(@"(\d+)秒ごとにHPを(\d+)%回復"), found => new("自動回復") { Every = found.Int(1), Value = found.Int(2) }),
        (Whole("(バフ|デバフ)をすべて解除"), found => new(found.Text(1) + "解除")),
        (Whole("バフとデバフをすべて解除"), _ => new("リセット")),
        (Whole(@"HP(\d+)%で復活"), found => new("復活") { Value = found.Int(1) }),
        (Whole(@"ダウンしても、ウェーブごとに1回、HP(\d+)%でアンコール"), found => new("アンコール") { Value = found.Int(1) }),
        (Whole("ウェーブごとに1回、HPが0になる攻撃に耐える"), _ => new("ふんばり")),
        (Whole(@"攻撃を受けると、(\d+)%でカウンター"), found => new("カウンター") { ReactionChance = found.Int(1) }),
        (Whole(@"受けたダメージの(\d+)%をハウリングで返す"), found => new("ハウリング") { Value = found.Int(1) }),
        (Whole("(.+?)(?:しない|にならない|を受けない)"), found => new("デバフ無効") { Refuses = found.Text(1) }),
    ];

    public static SkillPlan Parse(string text, SourceRow source)
    {
        var isLeaderSkill = text.StartsWith(LeaderMark, StringComparison.Ordinal);
        var plan = new SkillPlan { Source = source, Text = text, IsLeaderSkill = isLeaderSkill };
        var phrases = isLeaderSkill ? text[LeaderMark.Length..] : text;
        Aim? aim = null;
        foreach (var phrase in phrases.Split('。').Select(each => Phrase().Match(each)))
        {
            var isFirst = aim is null;
            aim = AimOf(phrase.Groups["targets"].Value) ?? aim ?? Aim.Self;
            if (isFirst) plan.Aim = aim;
            ReadPhrase(plan, aim, phrase);
        }
        return plan;
    }

    private static void ReadPhrase(SkillPlan plan, Aim aim, Match phrase)
    {
        var what = phrase.Groups["what"].Value;
        var strength = Strength().Match(what);
        var chance = phrase.Groups["chance"];
        var mustBeForFirstTargets = strength.Success || chance.Success;
        if (mustBeForFirstTargets && aim != plan.Aim)
            throw plan.Source.Fault($"'{phrase.Value}': damage, healing and a chance are for the skill's first targets only");
        if (chance.Success)
        {
            var comesAfterAnEffect = plan.EffectsOnTargets.Any();
            if (comesAfterAnEffect)
                throw plan.Source.Fault($"'{phrase.Value}': a chance holds for all effects on the targets, so it comes first");
            plan.Chance = int.Parse(chance.Value);
        }

        if (strength.Success)
        {
            ReadStrength(plan, strength);
            return;
        }

        // An effect for 火属性の味方 is laid on all friends, but acts only on those with this element.
        var effect = EffectOf(what, phrase.Groups["seconds"]) with { OnlyElement = aim.OnlyElement };
        plan.Effects.Add((aim, effect));
    }

    private static void ReadStrength(SkillPlan plan, Match strength)
    {
        if (plan.Factor > 0) throw plan.Source.Fault("a skill has one damage or one healing");

        plan.Element = Elements.Find(strength.Groups["element"].Value);
        if (strength.Groups["healing"].Success) plan.Healing = HealingSizes[strength.Groups["healing"].Value];
        else plan.Damage = DamageSizes[strength.Groups["damage"].Value];
    }

    private static LaidEffect EffectOf(string what, Group seconds)
    {
        var described = EffectPatterns.Where(each => each.Pattern.IsMatch(what))
            .Select(each => each.Read(each.Pattern.Match(what))).FirstOrDefault();

        // What matches no pattern is the name of an effect, such as 睡眠. Whether there is such an effect is checked later.
        var effect = described ?? new LaidEffect(what);
        return seconds.Success ? effect with { Seconds = int.Parse(seconds.Value) } : effect;
    }

    private static Aim? AimOf(string targets) => targets switch
    {
        "" => null,
        "自分" => Aim.Self,
        "敵全体" => new(Side.Rivals, Aim.Everybody),
        "味方全体" => new(Side.Friends, Aim.Everybody),
        "味方1人" => new(Side.Friends, 1),
        "ダウンした味方1人" => new(Side.Fallen, 1),
        ['敵', var count, '体'] => new(Side.Rivals, count - '0'),

        // Such as 火属性の味方.
        _ => new(Side.Friends, Aim.Everybody, Elements.Find(targets[..1])),
    };

    private static Regex Whole(string pattern) => new($"^{pattern}$");

    private static string Text(this Match found, int group) => found.Groups[group].Value;

    private static int Int(this Match found, int group) => int.Parse(found.Text(group));

    [GeneratedRegex(@"^(?:(?<targets>自分|敵全体|敵[1-9]体|味方全体|味方1人|ダウンした味方1人|[火水風光闇]属性の味方)[のにをは、])?"
        + @"(?:(?<chance>\d+)%で)?(?<what>.*?)(?:（(?<seconds>\d+)秒）)?$")]
    private static partial Regex Phrase();

    [GeneratedRegex("^(?:(?:(?<element>[火水風光闇])属性の)?(?<damage>小|中|大|特大)?ダメージ|HPを(?<healing>小|中|大)回復)$")]
    private static partial Regex Strength();
}
