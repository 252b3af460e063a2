namespace Yorunami.Client;

/// <summary>Fetches the tracks that the station recommends.</summary>
public sealed class MusicRecommendListApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.MUSIC_RECOMMEND_LIST);
}
