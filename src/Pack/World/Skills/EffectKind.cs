namespace Yorunami.Pack;

/// <summary>An effect that skills can lay on a unit. Each is a row of effects.csv.</summary>
/// <param name="Category">
/// The last digit is the row's place among the rows with the same buff logic. The digits before it are the number of that logic.
/// </param>
public sealed record EffectKind(SourceRow Source, int Category)
{
    private const int MoreThanAnyCategory = 1000;

    /// <summary>
    /// The effect's category if a passive skill has laid it for a whole wave. If this were the usual category, a short effect of
    /// another skill would replace the lasting one.
    /// </summary>
    public int LastingCategory => Category + MoreThanAnyCategory;

    public string Word => Source["word"];

    /// <summary>The number by which the battle finds the logic that carries out the effect.</summary>
    public int Logic => Source.Int("kind");

    /// <summary>Whether the battle treats the effect as one that helps the unit.</summary>
    public bool IsGain => Source["side"] != "harm";

    /// <summary>
    /// Whether the effect's icon looks helpful. A trap looks harmful, but counts as a gain. The battle reverses the value of a
    /// harm, so the trap would heal otherwise.
    /// </summary>
    public bool LooksGood => Source["side"] == "gain";

    public bool IsInstant => Source["moment"] == "once";

    /// <summary>True for gains that strike back when the unit is hurt, or keep it from falling at the end of a blow.</summary>
    public bool ShowsNameWhenActing => IsGain && (Source["moment"] is "hurt" or "end");

    /// <summary>
    /// The moment in an action at which the effect reacts, as the battle numbers these moments, or 0 if it doesn't react.
    /// </summary>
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
