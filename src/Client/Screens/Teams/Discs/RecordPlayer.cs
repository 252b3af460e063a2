namespace Yorunami.Client;

/// <summary>The record player on which the disc screen shows a unit's discs.</summary>
public sealed class RecordPlayer : Component
{
    private const float FlightSeconds = 0.3f;

    [Wired] public UnitItem unitIcon = null!;
    [Wired] public Text textUnitName = null!, songTitle = null!, changes = null!;
    [Wired] public Counter links = null!;
    [Wired] public DiskEquipAreaControl slots = null!;

    private (string Name, int Bonus)[]? shownBonuses;
    private Tween? flight;

    public void ShowOwner(UserUnitData unit)
    {
        unitIcon.SetUnitData(unit);
        textUnitName.Value = unit.name;
        songTitle.Value = DiscLogic.getCenterSlotDisk(unit)?.name ?? "";
        shownBonuses = null;
    }

    /// <summary>Shows the number of links, and for a moment by how much the stats have changed since the last call.</summary>
    public void ShowChanges(UserUnitData unit)
    {
        var discsBySlot = DiscLogic.GetUnitDiscArray(unit, unit.GetDiscs());
        links.Show(DiscLogic.CountLinks(discsBySlot, unit.mUnitData?.SlotPattern));
        var bonuses = BonusesOf(unit);

        // A unit that is shown for the first time is compared with itself, so that there are no changes.
        var differences = bonuses.Zip(shownBonuses ?? bonuses, Difference);
        var text = string.Join("　", differences.OfType<string>());
        shownBonuses = bonuses;
        if (text == "") return;

        // Switching the text off and on starts its animation again.
        changes.Value = text;
        changes.Owner.SetActive(false);
        changes.Owner.SetActive(true);
    }

    public void FlyIn(int slot, Vector3 from)
    {
        flight?.Complete();
        var record = slots.emquipedDiakIcon[slot - 1].Transform.Parent!;
        var place = record.LocalPosition;
        record.Position = from;
        flight = record.TweenLocalPosition(place, FlightSeconds);
    }

    protected override void OnDisabled() => changes.Owner.SetActive(false);

    private static (string, int)[] BonusesOf(UserUnitData unit) =>
    [
        (LanguageManager.Get("tili"), unit.additionalMaxHp), (LanguageManager.Get("gongji"), unit.additionalAttack),
        (LanguageManager.Get("moli"), unit.additionalMagic), (LanguageManager.Get("fangyu"), unit.additionalGuard),
        (LanguageManager.Get("shudu"), unit.additionalSpeed), (LanguageManager.Get("dikang"), unit.additionalResistant),
        (LanguageManager.Get("yun"), unit.additionalLuck), (LanguageManager.Get("discStatHit"), unit.additionalHit),
    ];

    private static string? Difference((string Name, int Bonus) now, (string Name, int Bonus) before)
    {
        var gain = now.Bonus - before.Bonus;
        if (gain == 0) return null;
        return $"{now.Name} {gain:+#,0;-#,0}".In(gain > 0 ? Palette.WindLight : Palette.Rose);
    }
}
