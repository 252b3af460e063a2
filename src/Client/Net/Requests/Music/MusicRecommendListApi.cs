namespace Yorunami.Client;

/// <summary>Fetches the tracks that the radio station recommends. They come in the reply's update block.</summary>
public sealed class MusicRecommendListApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.MUSIC_RECOMMEND_LIST);
}
