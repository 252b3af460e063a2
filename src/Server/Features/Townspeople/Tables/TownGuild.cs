namespace Yorunami.Server;

/// <summary>The plan of a guild of the townspeople, who set it up anew whenever it has ended.</summary>
internal sealed record TownGuild(
    int Id, string Name, int MasterId, string Icon, int Style, bool NeedsApproval, int Places, GuildHabit Habit,
    string Description, string Message);
