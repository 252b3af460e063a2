namespace Yorunami.Server;

/// <summary>A guild as the townspeople found it, and found it again.</summary>
/// <param name="Id">Its row, from 1.</param>
/// <param name="Style">1 easy-going, 2 keen, 3 for beginners.</param>
internal sealed record TownGuild(
    int Id, string Name, int MasterId, string Icon, int Style, bool NeedsApproval, int Places, GuildHabit Habit,
    string Description, string Message);
