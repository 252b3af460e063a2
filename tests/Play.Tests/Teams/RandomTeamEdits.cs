using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Random taps beside a plain model of them. Whatever the line does, the server ends up as the model.</summary>
public sealed class RandomTeamEdits
{
    private static readonly string[] Tabs = ["PVETabBtn", "PVPTabBtn", "ArenaTabBtn"];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void NoMemberIsLost(int seed) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var random = new Random(seed);
        var screen = game.OpenTeams();
        var model = Enum.GetValues<TeamKind>().Select(kind => PagesOf(game, kind)).ToList();
        for (var visit = 0; visit < 8; visit++)
        {
            for (var step = 0; step < 25; step++)
            {
                Edit(game, screen, model[screen.PanelIndex][screen.nowUnitPanel.nowPageIndex], random);
                Assert.Equal(model[screen.PanelIndex].Select(TextOf), screen.nowUnitPanel.Pages.Select(page => page.Places()));
            }

            Leave(game, (Mishap)((seed + visit) % 4), isCut: visit % 3 == 1);
            screen = game.OpenTeams();
        }

        game.CloseTeams();
        Assert.Equal(model, Enum.GetValues<TeamKind>().Select(kind => PagesOf(game, kind)));
    });

    private static string TextOf(int?[] places) => string.Join(',', places);

    private static List<int?[]> PagesOf(Journey game, TeamKind kind) =>
    [
        .. Enumerable.Range(0, Team.PagesOf(kind)).Select(number => game.Stored(kind, number).Split(',')).Select(ids =>
            Enumerable.Range(0, Team.PlacesOf(kind))
                .Select(place => int.TryParse(ids.ElementAtOrDefault(place), out var id) ? id : (int?)null).ToArray()),
    ];

    private static void Edit(Journey game, UnitTeamUI screen, int?[] places, Random random)
    {
        switch (random.Next(10))
        {
            case 0:
                game.Tap(Tabs[random.Next(Tabs.Length)]);
                break;
            case 1 when screen.nowUnitPanel.maxPageIndex > 1:
                game.Tap(((string[])["leftBtn", "rightBtn", "page0", "page2"])[random.Next(4)]);
                break;
            case 2 when screen.unitCombinedSkillList.itemList.Count > 0:
                game.Tap("UnitCombinedSkillItem0");
                break;
            case 3:
                var place = random.Next(places.Length);
                game.Tap($"place{place}");
                places[place] = null;
                break;
            default:
                var item = screen.unitList.itemList[random.Next(8)];
                game.Tap(item.Owner.Name);
                if (Array.IndexOf(places, item.unitId) is >= 0 and var taken) places[taken] = null;
                else if (Array.IndexOf(places, null) is >= 0 and var free) places[free] = item.unitId;
                break;
        }
    }

    private static void Leave(Journey game, Mishap mishap, bool isCut)
    {
        game.Line.Mishaps[ApiPaths.UNITY_TEAM_UPDATE] = mishap;
        if (isCut) game.Line.State = LineState.Silent;
        game.Tap("CloseBtn");
        game.Wait(3);
        game.Line.State = LineState.Working;
        game.WaitUntil(() => SceneConstant.networkController.Get<UnitTeamApi>() == null);
        game.Wait(1);
        if (game.CanTap("MessageBox/enterBtn")) game.Tap("MessageBox/enterBtn");
        game.Line.Mishaps.Clear();
        if (isCut || mishap == Mishap.Lost) game.ExpectErrors("api WaitTimeout");
        game.WaitForHome();
    }
}
