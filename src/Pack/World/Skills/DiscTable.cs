using System.Text.RegularExpressions;
using static Yorunami.Protocol.BoardDisc;

namespace Yorunami.Pack;

/// <summary>Makes the table of discs: those that players collect, and those that carry the units' own skills.</summary>
internal sealed partial class DiscTable
{
    // Values of the table's columns, as the client numbers them. The kinds of discs, such as Remix, are those of BoardDisc.
    private const int PerCent = 1, PlainNumber = 2;
    private const int Wait = 8, Power = 9, Targets = 10, AddedGain = 11, AddedHarm = 12, AddedElement = 13;

    // The genres that the units' own discs have, by their ids in m_disc_system.
    private const int Rock = 1, Ballad = 2, Pop = 3, Blues = 4, Lounge = 10;

    private const string GenreNameColumn = "memo";

    private const int GoldPerStar = 300;

    private const char StorySeparator = '\u3000';

    private static readonly Dictionary<string, int> StatNumbers =
        new() { ["HP"] = 1, ["攻撃"] = 2, ["防御"] = 3, ["魔力"] = 4, ["速度"] = 5, ["運"] = 6, ["命中"] = 15 };

    private readonly SkillTables skills;
    private readonly BuffTables buffs;
    private readonly Dictionary<string, Func<SourceRow, Ability>> readersByKind;

    public DiscTable(WorldSources world, SkillTables skills, BuffTables buffs)
    {
        this.skills = skills;
        this.buffs = buffs;
        readersByKind = new()
        {
            ["ベスト盤"] = StatAbility, ["リミックス盤"] = RemixAbility, ["シングル盤"] = AddActiveSkill, ["カップリング盤"] = AddPassiveSkill,
        };
        foreach (var disc in world["discs"])
        {
            var genre = disc.FindIn(world.HandWrittenTable("Master/m_disc_system"), GenreNameColumn, disc["genre"]);

            // A remix strengthens linked (つながった) skills. If its genre allows only some kinds of skills, the text also names these
            // kinds.
            var effect = disc["effect"].Replace("つながった", "つながった" + genre["joins"]);
            var description = $"{effect}。{StorySeparator}{disc["description"]}";
            Add(disc.Int("id"), disc["name"], description, ReadAbility(disc), disc.Int("stars"), genre.Int("id"));
        }
    }

    public DerivedTable Table { get; } = new("Master/m_disc");

    /// <summary>Adds an active skill of a unit and the disc that carries it. Both have the same id, which is returned.</summary>
    public int AddOwnActive(int id, string name, SkillPlan plan, UnitForm unit, SkillUse use)
    {
        skills.AddActive(id, name, plan, unit.AsUser, use);
        var genre = plan.Kind switch
        {
            SkillKind.Attack => Rock,
            SkillKind.Gain => Pop,
            SkillKind.Harm => Blues,
            _ => Ballad,
        };
        return Add(id, name, plan.Text, new(ActiveSkill, SkillId: id), unit.Stars, genre);
    }

    public int AddOwnPassive(int id, string name, SkillPlan plan, UnitForm unit)
    {
        skills.AddPassive(id, name, plan, unit.Element);
        return Add(id, name, plan.Text, new(PassiveSkill, SkillId: id), unit.Stars, Lounge);
    }

    private int Add(int id, string name, string description, Ability ability, int stars, int genre)
    {
        Table.Add(new
        {
            id, name, description, type = ability.Type, m_skill_id = ability.SkillId,
            value = ability.Value, value_type = ability.ValueType, value_target = ability.Target,
            sell_price = GoldPerStar * stars, rarity = stars, m_buff_id = 0, image_resource_name = "", m_disc_system_id = genre,
        });
        return id;
    }

    // Reads what a disc does, and adds its skill if it has one.
    private Ability ReadAbility(SourceRow disc)
    {
        var read = disc.FindIn(readersByKind, "kind", disc["kind"]);
        return read(disc);
    }

    private static Ability StatAbility(SourceRow disc)
    {
        var match = StatText().Match(disc["effect"]);
        if (!match.Success) throw disc.Fault($"'{disc["effect"]}' raises no stat, as 攻撃+8% does", StatNumbers.Keys);

        var stat = StatNumbers[match.Groups[1].Value];
        var value = int.Parse(match.Groups[2].Value);
        return new(Stat, SkillId: 0, value, match.Groups[3].Value == "%" ? PerCent : PlainNumber, stat);
    }

    private Ability RemixAbility(SourceRow disc)
    {
        // The pattern has a named group for each thing that a remix can do. The matching group tells what this remix does.
        var found = RemixText().Match(disc["effect"]).Groups.Values.Skip(1).FirstOrDefault(group => group.Success);
        return found?.Name switch
        {
            // For the client, -20 makes a wait 20 per cent shorter, and 120 makes a power 20 per cent greater.
            "wait" => new(Remix, SkillId: 0, -int.Parse(found.Value), PerCent, Wait),
            "power" => new(Remix, SkillId: 0, 100 + int.Parse(found.Value), PerCent, Power),
            "targets" => new(Remix, SkillId: 0, int.Parse(found.Value), PlainNumber, Targets),
            "element" => new(Remix, SkillId: 0, (int)disc.ElementOf(found.Value), PlainNumber, AddedElement),
            "effect" => AddedEffect(EffectText.Parse(found.Value, disc).EffectsOnTargets.Single(), disc),
            _ => throw disc.Fault($"'{disc["effect"]}' is nothing that a remix can do: the other remixes show all that it can"),
        };
    }

    private Ability AddedEffect(LaidEffect effect, SourceRow disc)
    {
        var buffId = buffs.RegisterTimed(effect, disc);
        var isGain = buffs.KindOf(effect.Word, disc).IsGain;
        return new(Remix, SkillId: 0, buffId, PlainNumber, isGain ? AddedGain : AddedHarm);
    }

    private Ability AddActiveSkill(SourceRow disc)
    {
        var plan = EffectText.Parse(disc["effect"].Replace("スキル：", ""), disc);
        skills.AddActive(disc.Int("id"), disc["name"], plan, SkillUser.Anybody, SkillUse.Of(plan));
        return new(ActiveSkill, disc.Int("id"));
    }

    private Ability AddPassiveSkill(SourceRow disc)
    {
        skills.AddPassive(disc.Int("id"), disc["name"], EffectText.Parse(disc["effect"], disc), Element.None);
        return new(PassiveSkill, disc.Int("id"));
    }

    [GeneratedRegex(@"^(HP|攻撃|防御|魔力|速度|運|命中)\+(\d+)(%?)$")]
    private static partial Regex StatText();

    [GeneratedRegex(@"^つながったスキル(?:の待ち時間-(?<wait>\d+)%|の威力\+(?<power>\d+)%|の対象が(?<targets>\d)体になる"
        + "|に(?<element>.)属性を追加|に「(?<effect>[^。]+)」を追加)$")]
    private static partial Regex RemixText();

    private sealed record Ability(int Type, int SkillId, int Value = 0, int ValueType = 0, int Target = 0);
}
