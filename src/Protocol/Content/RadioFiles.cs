namespace Yorunami.Protocol;

/// <summary>The paths of the radio's files on the server's web site. They need no password.</summary>
public static class RadioFiles
{
    public const string Folder = "music/", TrackPage = "pages/help-music.html";

    /// <summary>The key of the catalogue's bundle, which is also the path of the only text in it.</summary>
    public const string Catalogue = "MusicList/MusicList";

    public static string SoundOf(string piece) => $"{Folder}{piece}.ogg";

    public static string CoverOf(string piece) => $"{Folder}{piece}.png";
}
