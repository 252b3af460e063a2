namespace Yorunami.Server;

/// <summary>The plan of a guild of the townspeople, who set it up anew whenever it has ended.</summary>
/// <param name="Style">How the guild plays: 1 easy-going, 2 keen, 3 for beginners.</param>
internal sealed record TownGuild(
    int Id, string Name, int FounderId, string Icon, int Style, bool NeedsApproval, int Places, GuildHabit Habit,
    string Description, string Message);
