namespace Yorunami.Client;

/// <summary>
/// The pages in the table of links, by the numbers of their rows. The terms of use have two rows: <see cref="Terms"/> for the
/// start of the game, and <see cref="TermsInSettings"/> for the settings.
/// </summary>
public static class PageLink
{
    public const int Notices = 1, Events = 2;
    public const int Units = 3, Battle = 4, UnionSkills = 5, Story = 6, Dungeons = 7, Discs = 8, QuickGuide = 14;
    public const int Terms = 12, TermsInSettings = 29, Commerce = 15, Funds = 16, Privacy = 17, Rights = 18;
    public const int Invitation = 9, Station = 13, Update = 10, Handover = 20, SnsLinking = 21, Presents = 27, Arena = 28;
    public const int Music = 30, raidEventMsg1 = 31, SpecialQuests = 26;
}
