using System.Globalization;

namespace Yorunami.Client;

/// <summary>
/// Shows damage, healing and the names of buffs on the units, each in a look of its own. They never cover each other.
/// </summary>
public sealed class FloatingTexts : Component
{
    private const float SecondsBetweenParts = 0.14f;

    /// <summary>The looks for changes of HP.</summary>
    [Wired] public FloatingText normal = null!, effective = null!, resisted = null!, critical = null!;
    [Wired] public FloatingText healing = null!, missed = null!;

    /// <summary>The looks for the names of helpful and of harmful buffs.</summary>
    [Wired] public FloatingText gain = null!, harm = null!;

    private readonly List<FloatingText> shownOldestFirst = [];

    private readonly FreeRoom room = new();

    // This runs after the stage has moved its camera and figures.
    protected override int Order => 1;

    /// <summary>Makes a first text before the battle begins, because the first one takes far longer than the others.</summary>
    public void Prepare() => normal.AddCopy();

    public void Show(BattleHero unit, HpChange change)
    {
        // A miss only halves the damage. If nothing is left of it, a 0 is shown, with a word that says that it was a miss.
        if (change is { Amount: 0, IsMiss: false }) return;
        var look = LookOf(change);

        // Some skills show their damage as several numbers, as if each were a blow of its own.
        var total = Math.Abs(change.Amount);
        var parts = Math.Clamp(change.Parts, 1, Math.Max(total, 1));
        for (var part = 0; part < parts; part++)
        {
            // What can't be divided evenly goes to the first parts.
            var amount = total / parts + (part < total % parts ? 1 : 0);
            var text = (change.Amount > 0 ? "+" : "") + amount.ToString("N0", CultureInfo.InvariantCulture);

            // A look may have a note, a word such as "critical". It stands only above the last number.
            var isLast = part == parts - 1;
            Delay(() => Add(look, text, unit, hasNote: isLast), part * SecondsBetweenParts);
        }
    }

    /// <summary>
    /// Shows a buff's name on a unit. The name appears a moment later, so that the damage of the same hit gets the place nearest
    /// to the unit.
    /// </summary>
    public void Show(BattleHero unit, MAttachBuff buff) =>
        Delay(() => Add(buff.isDebuff ? harm : gain, buff.name, unit, hasNote: false), SecondsBetweenParts);

    protected override void OnLateFrame()
    {
        shownOldestFirst.RemoveAll(static text => !text.IsPlaying);
        room.Clear();
        foreach (var text in shownOldestFirst) text.Follow(room);
    }

    private void Add(FloatingText look, string text, BattleHero unit, bool hasNote)
    {
        if (unit == null) return;
        var copy = look.ShowCopy(text, unit, hasNote);

        // A copy is used again once its text has faded. It may still be in the list, but now belongs at the end.
        shownOldestFirst.Remove(copy);
        shownOldestFirst.Add(copy);
    }

    private FloatingText LookOf(HpChange change) => change switch
    {
        { Amount: > 0 } => healing,
        { IsMiss: true } => missed,
        { IsCritical: true } => critical,
        { Element: EElementalStatus.GOOD } => effective,
        { Element: EElementalStatus.ADVERSE } => resisted,
        _ => normal,
    };
}
