namespace Yorunami.Client;

/// <summary>
/// Who has made room on a team page. A friend's unit is borrowed for one battle: the team keeps the member whose place it
/// takes, with the union skills that went along.
/// </summary>
internal sealed class GuestRoom
{
    private readonly List<Leaver> away = [];
    private bool hasGuest;

    /// <summary>The member who comes back after the battle. If the guest leaves first, until another takes the place.</summary>
    public Leaver? Host { get; private set; }

    public void Clear()
    {
        away.Clear();
        (Host, hasGuest) = (null, false);
    }

    /// <param name="skills">Those of the page that need the unit, with their slots.</param>
    public void Leave(UserUnitData unit, List<(int Slot, UnionSkillData Skill)> skills)
    {
        if (unit.listType == UnitOrigin.Own) away.Add(new(unit.unitId, skills));
        else hasGuest = false;
    }

    /// <summary>Who comes back has not made room, and who is new has come for the last one that left.</summary>
    /// <returns>The union skills that went along with whoever comes back.</returns>
    public List<(int Slot, UnionSkillData Skill)> Enter(UserUnitData unit)
    {
        var (host, back) = (Host?.UnitId == unit.unitId ? Host : null, away.Find(leaver => leaver.UnitId == unit.unitId));
        if (unit.listType != UnitOrigin.Own) hasGuest = true;
        else if (host is not null) Host = null;
        else if (back is not null && away.Remove(back)) return back.Skills;
        else if (hasGuest || Host is null) TakeLast();
        else Host = null;
        if (hasGuest) Host ??= TakeLast();
        return host?.Skills ?? [];
    }

    private Leaver? TakeLast()
    {
        var last = away.LastOrDefault();
        if (last is not null) away.Remove(last);
        return last;
    }

    public sealed record Leaver(int UnitId, List<(int Slot, UnionSkillData Skill)> Skills);
}
