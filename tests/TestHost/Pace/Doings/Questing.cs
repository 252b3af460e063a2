using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Plays one quest of the story after the other. After a defeat, some special stages come first, as training.</summary>
internal sealed class Questing(Seat seat, Band band, Growing growing)
{
    // The band's level when it lost a special stage, by the stage's id.
    private readonly Dictionary<int, int> lostAtLevel = [];
    private int trainingsDue;

    public bool IsStoryOver => NextOfTheStory is null;

    private QuestTables Tables => seat.Get<QuestTables>();

    private Quest? NextOfTheStory => Tables.Quests.Values
        .Where(quest => quest.Kind == QuestKind.Normal && !QuestPath.IsCleared(seat.Me, quest)).MinBy(quest => quest.Id);

    /// <summary>Plays the next quest, unless the story is over or the stamina isn't enough.</summary>
    /// <returns>Whether a quest was played.</returns>
    public bool TryNext()
    {
        var training = trainingsDue > 0 ? TrainingStage() : null;
        var quest = training ?? NextOfTheStory;
        if (quest is null || !seat.CanPay(new Gift(GiftKind.Stamina, 0, quest.Stamina))) return false;

        var isWon = Fight(quest);
        if (quest.Kind == QuestKind.Dungeon) NoteTraining(quest, isWon);
        else if (isWon) seat.Spend(seat.Habits.Reading);
        else trainingsDue = seat.Habits.TrainingsAfterADefeat;
        return true;
    }

    private bool Fight(Quest quest)
    {
        var began = seat.Time;
        var isWon = false;
        seat.Use(hands => isWon = hands.Fight(quest));

        var diary = seat.Diary;
        diary.Battles++;
        if (!isWon) diary.Defeats++;
        var outcome = isWon ? "won" : "LOST";
        diary.Lines.Add($"day {diary.Day}: {quest.Id} {outcome} in {(seat.Time - began).TotalSeconds:0} s "
            + $"by {band}; rank {seat.Me.Rank}, {seat.Me.Gold:N0} gold");
        return isWon;
    }

    private void NoteTraining(Quest stage, bool isWon)
    {
        trainingsDue--;
        if (!isWon && stage.Index > 1) lostAtLevel[stage.Id] = band.Level;
    }

    private bool Dares(Quest stage)
    {
        var hasLost = lostAtLevel.TryGetValue(stage.Id, out var levelThen);
        var levelNeeded = hasLost ? levelThen + seat.Habits.LevelsBeforeAnotherTry : seat.Habits.GradeLevels[stage.Index - 1];
        return band.Level >= levelNeeded;
    }

    // The special stage that drops what the band needs most, in the highest grade that the band dares.
    private Quest? TrainingStage() => seat.Consult((QuestPath path) => Tables.Quests.Values
        .Where(quest => quest.Kind == QuestKind.Dungeon && Dares(quest) && path.IsOpen(seat.Me, quest, seat.Now))
        .MaxBy(quest => (Tables.Boxes[quest.LastBox.Id].Max(box => NeedOf(box.Treasure.Gift)), quest.Index)));

    private Need NeedOf(Gift drop) => drop.Kind switch
    {
        GiftKind.Item when growing.Lacks(drop) => Need.TodaysMaterial,
        GiftKind.Gold when growing.Lacks(drop) => Need.Gold,
        GiftKind.FestivalCoins when CoinsBuyWhatIsLacking() => Need.Coins,
        GiftKind.Unit when seat.Get<CoreTables>().Forms[drop.MasterId].Role == UnitRole.Experience =>
            band.HasAStraggler ? Need.FoodForAStraggler : Need.Food,
        _ => Need.None,
    };

    private bool CoinsBuyWhatIsLacking() => seat.Get<ShopTables>().Shop.Values.Any(IsWorthSavingCoinsFor);

    private bool IsWorthSavingCoinsFor(ShopRow row)
    {
        if (row is not { Goods: [var gift], Cost: { Kind: GiftKind.FestivalCoins } price }) return false;

        return gift.Kind != GiftKind.Gold && growing.Lacks(gift) && !seat.CanPay(price);
    }

    // What the band needs from a special stage. The later values are the more pressing ones.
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
