namespace Yorunami.Client;

/// <summary>The rows of the link table that screens ask for.</summary>
public static class PageLink
{
    public const int Notices = 1, Events = 2, Terms = 12, Handover = 20, SnsLinking = 21, Presents = 27;
}
