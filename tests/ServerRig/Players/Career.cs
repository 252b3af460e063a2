namespace Yorunami.ServerRig;

/// <summary>Gives prepared players what all features build on: rank, purse, units, discs, items and cleared quests.</summary>
internal static class Career
{
    private const int Homura = 100711, Tamaki = 101211, Ruri = 200911, FinalMinamo = 200713;
    private const int FirstDisc = 20001, DiscKinds = 26, AllGuides = int.MaxValue;

    private static readonly int[] Postcards = [.. Enumerable.Range(30001, 6)], Materials = [.. Enumerable.Range(30010, 12)];
    private static readonly int[] Food = [100111, 200111, 300111, 400111, 500111, 100211, 200211, 300311, 100411];

    // The first forms of all spirits, except the three that players start with and the mid-game band.
    private static readonly int[] Spirits =
    [
        300711, 400711, 200811, 400811, 100811, 300811, 500911, 300911, 400911, 301011, 201011, 101011, 201211, 501011,
        500711, 500811, 100911, 201111, 301211, 401011, 401111, 401211, 501111, 501211,
    ];

    public static string NameOf(Prepared kind) => kind == Prepared.Full ? "真夜中放送局総合司会" : "ハルト";

    public static void Prepare(Draft draft)
    {
        if (draft.Kind == Prepared.New) return;
        FinishTutorial(draft);
        if (draft.Kind == Prepared.MidGame) PlayForWeeks(draft);
        if (draft.Kind == Prepared.Full) PlayForYears(draft);
    }

    private static void FinishTutorial(Draft draft)
    {
        var player = draft.Player;
        player.LoginDays = draft.Kind switch
        {
            Prepared.MidGame => 24,
            Prepared.Full => 999,
            _ => 1,
        };
        draft.Get<Merits>().Reach(player, Merit.LoginDays, player.LoginDays);
        player.Created = draft.DaysAgo(player.LoginDays - 1);
        player.Set(new TutorialProgress());
        player.State<TutorialProgress>().Reach(TutorialSteps.Finished, player.Created);
        player.State<TutorialProgress>().GuideStep = AllGuides;
        player.State<GachaRecord>().HadTreat = true;
        player.State<BonusCards>().EarnedAt = 0;
        player.Set(new DueGreetings());
        draft.FormBand(player.Units[..3]);
    }

    private static void PlayForWeeks(Draft draft)
    {
        var player = draft.Player;
        draft.ReachRank(24);
        player.Experience += 420;
        player.Gold = 1_284_500;
        player.FreeCrystals = 3_250;
        player.GachaPoints = 4_800;
        player.Medals = 1_240;
        player.FestivalCoins = 360;
        draft.ClearUpTo(110503);
        draft.ClearUpTo(HardQuests(draft).ElementAt(13));

        OwnedUnit[] band =
            [draft.Train(player.Units[0], 42), draft.AddUnit(Homura, 40), draft.AddUnit(Tamaki, 38), draft.AddUnit(Ruri, 36)];
        draft.FormBand(band);
        band[0].IsLocked = true;
        draft.Train(player.Units[1], 40);
        draft.Train(player.Units[2], 27);
        foreach (var (index, spirit) in Spirits.Take(14).Index()) draft.AddUnit(spirit, 31 - 2 * index);
        foreach (var food in Food.Concat(Food.Take(3))) draft.AddUnit(food);

        foreach (var disc in (int[])[20004, 20006, 20014]) draft.AddDisc(disc, band[0]);
        foreach (var (index, wearer) in band.Skip(1).Index()) draft.AddDisc(FirstDisc + index, wearer);
        foreach (var disc in Enumerable.Range(FirstDisc, 21).Where(disc => disc != StartingState.FirstDisc)) draft.AddDisc(disc);
        foreach (var item in Postcards) player.Items[item] = 1 + item % 3;
        foreach (var item in Materials) player.Items[item] = 6 + item % 7 * 3;
    }

    private static void PlayForYears(Draft draft)
    {
        var player = draft.Player;
        draft.ReachRank(int.MaxValue);
        player.Stamina = new Energy(Energies.Most, draft.Now);
        player.Gold = 999_999_999;
        player.FreeCrystals = 999_999;
        player.GachaPoints = 999_999;
        player.Medals = 999_999;
        player.FestivalCoins = 999_999;
        foreach (var quest in draft.Get<QuestTables>().Quests.Values.OrderBy(quest => quest.Id))
            draft.Get<QuestPath>().Advance(player, quest);

        // The ids of a spirit's later forms follow that of its first one, and every spirit has at least three forms.
        var band = new[] { FinalMinamo, Homura + 2, Tamaki + 3, Ruri + 3 }.Select(id => draft.AddUnit(id, int.MaxValue)).ToList();
        draft.FormBand(band);
        int[] kinds = [.. Spirits, .. Spirits.Select(id => id + 1), .. Spirits.Select(id => id + 2), .. Food];
        player.UnitBoxSize = UnitBox.MostUnitPlaces;
        for (var n = 0; player.Units.Count < UnitBox.MostUnitPlaces; n++)
            draft.AddUnit(kinds[n % kinds.Length], 1 + n * 37 % 90).IsLocked = n % 9 == 0;

        foreach (var wearer in band)
        {
            foreach (var disc in (int[])[20016, 20002, 20003, 20006, 20019]) draft.AddDisc(disc, wearer);
        }

        for (var n = 0; player.Discs.Count < UnitBox.DiscPlaces; n++) draft.AddDisc(FirstDisc + n % DiscKinds);
        foreach (var item in Postcards.Concat(Materials)) player.Items[item] = 9_999;
    }

    private static IEnumerable<int> HardQuests(Draft draft) =>
        draft.Get<QuestTables>().Quests.Values.Where(quest => quest.Kind == QuestKind.Hard).Select(quest => quest.Id).Order();
}
