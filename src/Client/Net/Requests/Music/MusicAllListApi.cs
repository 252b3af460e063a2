namespace Yorunami.Client;

/// <summary>Fetches how many players like each track. The reply's update block has the numbers.</summary>
public sealed class MusicAllListApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.MUSIC_ALL_LIST);
}
