namespace Yorunami.Client;

/// <summary>Fetches how many like each track.</summary>
public sealed class MusicAllListApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.MUSIC_ALL_LIST);
}
