using System.Globalization;

namespace Yorunami.Client;

/// <summary>Damage, healing and the names of buffs, each in its own look. None ever covers another.</summary>
public sealed class FloatingTexts : Component
{
    private const float SecondsBetweenParts = 0.14f;

    [Wired] public FloatingText normal = null!, weak = null!, critical = null!, resisted = null!, healing = null!, missed = null!;
    [Wired] public FloatingText gain = null!, harm = null!;

    /// <summary>The oldest first.</summary>
    private readonly List<FloatingText> shown = [];

    private readonly FreeRoom room = new();

    // After the stage has moved its camera and figures.
    protected override int Order => 1;

    /// <summary>The first copy of all costs many times the next.</summary>
    public void Prepare() => normal.AddCopy();

    public void Show(BattleHero unit, HpChange change)
    {
        if (change is { Amount: 0, IsMiss: false }) return;
        var (look, total) = (LookOf(change), Math.Abs(change.Amount));
        var parts = Math.Clamp(change.Parts, 1, Math.Max(total, 1));
        for (var part = 0; part < parts; part++)
        {
            var amount = total / parts + (part < total % parts ? 1 : 0);
            var text = (change.Amount > 0 ? "+" : "") + amount.ToString("N0", CultureInfo.InvariantCulture);
            var isLast = part == parts - 1;
            Delay(() => Add(look, text, unit, hasNote: isLast), part * SecondsBetweenParts);
        }
    }

    // A moment later, so that the number of the blow that brings the buff takes the place nearest to the unit.
    public void Show(BattleHero unit, MAttachBuff buff) =>
        Delay(() => Add(buff.isDebuff ? harm : gain, buff.name, unit, hasNote: false), SecondsBetweenParts);

    protected override void OnLateFrame()
    {
        shown.RemoveAll(static text => !text.IsPlaying);
        room.Clear();
        foreach (var text in shown) text.Follow(room);
    }

    private void Add(FloatingText look, string text, BattleHero unit, bool hasNote)
    {
        if (unit == null) return;
        var copy = look.ShowCopy(text, unit, hasNote);
        shown.Remove(copy);
        shown.Add(copy);
    }

    private FloatingText LookOf(HpChange change) => change switch
    {
        { Amount: > 0 } => healing,
        { IsMiss: true } => missed,
        { IsCritical: true } => critical,
        { Element: EElementalStatus.GOOD } => weak,
        { Element: EElementalStatus.ADVERSE } => resisted,
        _ => normal,
    };
}
