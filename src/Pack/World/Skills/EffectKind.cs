namespace Yorunami.Pack;

/// <summary>A row of effects.csv: one thing that can be laid on a unit.</summary>
/// <param name="Category">The buff logic's number, then the row's place among those of that logic.</param>
public sealed record EffectKind(SourceRow Source, int Category)
{
    /// <summary>What lasts a wave has a category of its own, so that a skill's short effect never replaces a passive.</summary>
    public int LastingCategory => Category + 1000;

    public string Word => Source["word"];
    public int Logic => Source.Int("kind");
    public bool IsGain => Source["side"] != "harm";
    public bool LooksGood => Source["side"] == "gain";
    public bool IsInstant => Source["moment"] == "once";

    /// <summary>Its name pops up over the carrier when it answers a blow.</summary>
    public bool Answers => IsGain && (Source["moment"] is "hurt" or "end");

    /// <summary>The moment of an action at which the battle lets it react; 0 for none.</summary>
    public int Moment => Source["moment"] switch
    {
        "" or "once" => 0,
        "beat" => 1,
        "hit" => 3,
        "end" => 4,
        "hurt" => 6,
        var other => throw Source.Fault($"'{other}' is no moment"),
    };

    public string Icon => $"buff-{Category}";

    public static List<EffectKind> ReadAll(WorldSources world) =>
    [
        .. world["effects"].GroupBy(row => row.Int("kind"))
            .SelectMany(logic => logic.Select((row, place) => new EffectKind(row, logic.Key * 10 + place))),
    ];
}
