namespace Yorunami.Client;

/// <summary>
/// Remembers which member has made room for a friend's unit on a team page. The friend's unit, the guest, is lent for one battle
/// only. Afterwards the member who made room, the host, comes back with the union skills that need this member.
/// </summary>
internal sealed class GuestRoom
{
    // The members who have left and whose places nobody has taken. The member who left last is at the end.
    private readonly List<Leaver> away = [];
    private bool hasGuest;

    /// <summary>
    /// The member who has made room for a friend's unit, or null. If the friend's unit leaves the page, the host stays the same
    /// until another unit takes the free place.
    /// </summary>
    public Leaver? Host { get; private set; }

    public void Clear()
    {
        away.Clear();
        Host = null;
        hasGuest = false;
    }

    /// <param name="skills">The union skills on the page that need the unit, with their slots.</param>
    public void Leave(UserUnitData unit, List<(int Slot, UnionSkillData Skill)> skills)
    {
        if (unit.listType == UnitOrigin.Own) away.Add(new(unit.unitId, skills));
        else hasGuest = false;
    }

    /// <summary>
    /// Notes that a unit comes onto the page. Returns the union skills that had left the page with this unit, each with the slot
    /// in which it was.
    /// </summary>
    public List<(int Slot, UnionSkillData Skill)> Enter(UserUnitData unit)
    {
        var back = away.Find(leaver => leaver.UnitId == unit.unitId);
        if (back is not null)
        {
            away.Remove(back);
            return back.Skills;
        }

        List<(int Slot, UnionSkillData Skill)> skills = [];
        if (unit.listType != UnitOrigin.Own)
        {
            hasGuest = true;
        }
        else if (unit.unitId == Host?.UnitId)
        {
            skills = Host.Skills;
            Host = null;
        }
        else if (Host is not null && !hasGuest)
        {
            // The guest has left, and the new member takes the host's place.
            Host = null;
        }
        else
        {
            // The new member takes the place of the member who left last. So the union skills of that member won't come back.
            RemoveLastLeaver();
        }

        // While a friend's unit is on the page without a host, the member who left last becomes its host.
        if (hasGuest && Host is null) Host = RemoveLastLeaver();
        return skills;
    }

    private Leaver? RemoveLastLeaver()
    {
        var last = away.LastOrDefault();
        if (last is not null) away.Remove(last);
        return last;
    }

    public sealed record Leaver(int UnitId, List<(int Slot, UnionSkillData Skill)> Skills);
}
