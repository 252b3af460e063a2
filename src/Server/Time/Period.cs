namespace Yorunami.Server;

internal enum Period
{
    /// <summary>From 0:00: daily missions, weekday stages, daily limits.</summary>
    Day,

    /// <summary>From 4:00, when the night programme is over: login bonuses, likes, banners.</summary>
    GameDay,

    /// <summary>From Sunday 0:00: weekly shop limits.</summary>
    Week,

    /// <summary>From Sunday 22:00: the arena, win rewards, camps.</summary>
    ArenaWeek,

    /// <summary>From Monday 4:00: the raid and the festival.</summary>
    EventWeek,

    /// <summary>From the 1st, 0:00: monthly shop limits.</summary>
    Month,

    /// <summary>From a month's first game day: the bonus cards.</summary>
    GameMonth,
}
