namespace Yorunami.Server;

/// <summary>The kinds of days, weeks and months after which something in the game begins anew.</summary>
internal enum Period
{
    /// <summary>A day from 0:00, for daily missions, weekday stages and daily limits.</summary>
    Day,

    /// <summary>A day from 4:00, when the night programme is over, for login bonuses, likes and banners.</summary>
    GameDay,

    /// <summary>A week from Sunday 0:00, for weekly shop limits.</summary>
    Week,

    /// <summary>A week from Sunday 22:00, for the arena, win rewards and camps.</summary>
    ArenaWeek,

    /// <summary>A week from Monday 4:00, for the raid and the festival.</summary>
    EventWeek,

    /// <summary>A month from the 1st, 0:00, for monthly shop limits.</summary>
    Month,

    /// <summary>A month from the start of its first game day, for the bonus cards.</summary>
    GameMonth,
}
