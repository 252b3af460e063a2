using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Forms the team, equips discs and sells units, by taps.</summary>
internal sealed class BandTaps(Thumb thumb)
{
    private const int UnionSlots = 2;

    /// <summary>Puts these units into the team for quests, and into the arena's team too.</summary>
    public void LineUp(List<OwnedUnit> members)
    {
        thumb.Go("UnitBtn", "UnitTeam");
        var screen = thumb.Spot<UnitTeamUI>(team => team.listIsInitComplete);
        Fill(screen, members);
        thumb.Tap("ArenaTabBtn");
        Fill(screen, members);
        thumb.GoHome();
    }

    public void Wear(int unitId, int discId, int slot)
    {
        OpenPageOf(unitId);
        thumb.Tap("DiscBtn", "EditBtn", $"ImageDisk{slot}");
        var isWorn = thumb.Game.TapDisc(disc => disc.discId == discId).IsWorn;
        thumb.Tap("ButtonEmquip");
        if (isWorn) thumb.Tap("MessageBox/enterBtn");
    }

    public void Sell(int unitId)
    {
        OpenPageOf(unitId);
        thumb.Tap("sellBtn", "MessageBox/enterBtn");
    }

    public void OpenPageOf(int unitId)
    {
        thumb.GoHome();
        thumb.Go("UnitBtn", "UnitylBtn");
        thumb.Pick(thumb.Spot<UnitAttributeUI>(shelves => shelves.listIsInitComplete).unitList, unitId);
        thumb.Tap("closerBtn");
    }

    // A tap in the list takes a member out, or puts a unit into the first free place.
    private void Fill(UnitTeamUI screen, List<OwnedUnit> members)
    {
        var page = screen.nowUnitPanel;
        page.GetNowPageData().ForEach(old => thumb.Pick(screen.unitList, old.unitId));
        members.ForEach(member => thumb.Pick(screen.unitList, member.Id));
        Assert.Equal(members.Select(member => member.Id), page.GetNowPageData().Select(unit => unit.unitId));

        var unions = screen.unitCombinedSkillList.itemList.DistinctBy(item => item.data!.skillData!.mUnionSkillId);
        foreach (var union in unions.Take(UnionSlots).ToList()) thumb.Game.Tap(union);
    }
}
