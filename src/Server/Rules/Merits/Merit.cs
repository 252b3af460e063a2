namespace Yorunami.Server;

/// <summary>The things that players do and missions count. Missions in the tables name those with a number below 100.</summary>
internal enum Merit
{
    QuestWon = 1,
    Rank = 2,
    UnionSkillUsed = 3,
    UnitTrained = 4,
    UnitEvolved = 5,
    UnitDrawn = 6,
    ArenaWon = 7,
    LikeGiven = 8,
    LoginDays = 9,

    /// <summary>
    /// How many steps of the beginners' guide the player has done, up to the first one that is missing. This is computed from the
    /// counts of other merits.
    /// </summary>
    GuideSteps = 10,
    ChaptersCleared = 11,
    HardChaptersCleared = 12,
    UnitAwakened = 13,
    TeamMatchWon = 14,
    RaidFought = 15,
    FestivalWon = 16,
    FormsHeld = 17,
    Chatted = 18,
    SpecialStageWon = 19,

    MailReceived = 101,
    PointGachaDrawn = 102,
    FriendUnitBorrowed = 103,
    GuildJoined = 104,
    ArenaFought = 105,
    TeamMatchFought = 106,
    TrackLiked = 107,
}
