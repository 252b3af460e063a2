using System.Globalization;

namespace Yorunami.Client;

/// <summary>Damage, healing and the names of buffs, each in its own look.</summary>
public sealed class FloatingTexts : Component
{
    private const float SecondsBetweenParts = 0.14f;

    /// <summary>Numbers stand below the chest, so that faces stay free; each part of a hit lands beside the last.</summary>
    private static readonly Vector2 BelowChest = new(0, -22), NextPart = new(14, 24);

    private static readonly Vector2 BelowTop = new(0, -24), NextName = new(0, -24);

    [Wired] public FloatingText normal = null!, weak = null!, critical = null!, resisted = null!, healing = null!, missed = null!;
    [Wired] public FloatingText gain = null!, harm = null!;

    // Buffs that come together are named one below the other.
    private (BattleHero? Unit, long Frame, int Line) lastName;

    /// <summary>The first copy of all costs many times the next.</summary>
    public void Prepare() => normal.AddCopy();

    public void Show(BattleHero unit, HpChange change)
    {
        if (change is { Amount: 0, IsMiss: false }) return;
        var (look, chest, total) = (LookOf(change), unit.Figure.PointOf("chest"), Math.Abs(change.Amount));
        var parts = Math.Clamp(change.Parts, 1, Math.Max(total, 1));
        for (var part = 0; part < parts; part++)
        {
            var amount = total / parts + (part < total % parts ? 1 : 0);
            var text = (change.Amount > 0 ? "+" : "") + amount.ToString("N0", CultureInfo.InvariantCulture);
            var offset = BelowChest + NextPart * part;
            Delay(() => look.ShowCopy(text, chest, offset), part * SecondsBetweenParts);
        }
    }

    public void Show(BattleHero unit, MAttachBuff buff)
    {
        var line = lastName.Unit == unit && lastName.Frame == Clock.FrameCount ? lastName.Line + 1 : 0;
        lastName = (unit, Clock.FrameCount, line);
        (buff.isDebuff ? harm : gain).ShowCopy(buff.name, unit.Figure.Top, BelowTop + NextName * line);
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
