using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Follows the story; after a defeat, trains on the special stages first.</summary>
internal sealed class Questing(Seat seat, Band band, Growing growing)
{
    private readonly Dictionary<int, int> lostAtLevel = [];
    private int trainingsDue;

    public bool IsStoryOver => NextOfTheStory is null;

    private QuestTables Tables => seat.Get<QuestTables>();

    private Quest? NextOfTheStory => Tables.Quests.Values
        .Where(quest => quest.Kind == QuestKind.Normal && !QuestPath.IsCleared(seat.Me, quest)).MinBy(quest => quest.Id);

    /// <returns>False when the story is over or the stamina spent.</returns>
    public bool TryNext()
    {
        var quest = (trainingsDue > 0 ? TrainingStage() : null) ?? NextOfTheStory;
        if (quest is null || !seat.CanPay(new Gift(GiftKind.Stamina, 0, quest.Stamina))) return false;

        var isWon = Fight(quest);
        if (quest.Kind == QuestKind.Dungeon) NoteTraining(quest, isWon);
        else if (isWon) seat.Spend(seat.Habits.Reading);
        else trainingsDue = seat.Habits.TrainingsAfterADefeat;
        return true;
    }

    private bool Fight(Quest quest)
    {
        var (began, diary, isWon) = (seat.Time, seat.Diary, false);
        seat.Use(hands => isWon = hands.Fight(quest));
        diary.Battles++;
        diary.Defeats += isWon ? 0 : 1;
        diary.Lines.Add($"day {diary.Day}: {quest.Id} {(isWon ? "won" : "LOST")} in {(seat.Time - began).TotalSeconds:0} s "
            + $"by {band}; rank {seat.Me.Rank}, {seat.Me.Gold:N0} gold");
        return isWon;
    }

    private void NoteTraining(Quest stage, bool isWon)
    {
        trainingsDue--;
        if (!isWon && stage.Index > 1) lostAtLevel[stage.Id] = band.Level;
    }

    private bool Dares(Quest stage) => band.Level >= (lostAtLevel.TryGetValue(stage.Id, out var level)
        ? level + seat.Habits.LevelsBeforeAnotherTry
        : seat.Habits.GradeLevels[stage.Index - 1]);

    // The highest grade that the band dares, of the stage that has most of what it needs.
    private Quest? TrainingStage() => seat.Consult((QuestPath path) => Tables.Quests.Values
        .Where(quest => quest.Kind == QuestKind.Dungeon && Dares(quest) && path.IsOpen(seat.Me, quest, seat.Now))
        .MaxBy(quest => (Tables.Boxes[quest.LastBox.Box].Max(box => NeedOf(box.Treasure.Gift)), quest.Index)));

    private Need NeedOf(Gift drop) => drop.Kind switch
    {
        GiftKind.Item when growing.Lacks(drop) => Need.TodaysMaterial,
        GiftKind.Gold when growing.Lacks(drop) => Need.Gold,
        GiftKind.FestivalCoins when CoinsBuyWhatIsLacking() => Need.Coins,
        GiftKind.Unit when seat.Get<CoreTables>().Forms[drop.MasterId].Role == UnitRole.Experience =>
            band.HasAStraggler ? Need.FoodForAStraggler : Need.Food,
        _ => Need.None,
    };

    private bool CoinsBuyWhatIsLacking() => seat.Get<ShopTables>().Shop.Values.Any(row =>
        row is { Goods: [{ Kind: not GiftKind.Gold } gift], Cost: { Kind: GiftKind.FestivalCoins } price }
        && growing.Lacks(gift) && !seat.CanPay(price));

    /// <summary>The later, the more pressing.</summary>
    private enum Need
    {
        None,
        Food,
        Coins,
        Gold,
        TodaysMaterial,
        FoodForAStraggler,
    }
}
