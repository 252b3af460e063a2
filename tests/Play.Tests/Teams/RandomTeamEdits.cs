using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>
/// Changes teams by random taps while the line fails, and notes in a plain model who should stand where. In the end, the server
/// must have the teams of the model.
/// </summary>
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

    // All teams of a kind as the server has them. Each team is the ids of its members by their places, null where nobody stands.
    private static List<int?[]> PagesOf(Journey game, TeamKind kind)
    {
        return [.. Enumerable.Range(0, Team.MostTeamsOf(kind)).Select(PlacesOn)];

        int?[] PlacesOn(int page)
        {
            var ids = game.Stored(kind, page).Split(',');
            return [.. Enumerable.Range(0, Team.PlacesOf(kind)).Select(place => IdOf(ids.ElementAtOrDefault(place)))];
        }

        static int? IdOf(string? text) => int.TryParse(text, out var id) ? id : null;
    }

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

                // A tap takes a member out, or puts another unit into the first free place.
                var taken = Array.IndexOf(places, item.unitId);
                var free = Array.IndexOf(places, null);
                if (taken >= 0) places[taken] = null;
                else if (free >= 0) places[free] = item.unitId;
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
