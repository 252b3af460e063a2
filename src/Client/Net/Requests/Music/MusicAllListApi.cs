namespace Yorunami.Client;

/// <summary>Fetches how many like each track.</summary>
public sealed class MusicAllListApi : MusicRequest
{
    public void Request() => Launch(ApiPaths.MUSIC_ALL_LIST);
}
