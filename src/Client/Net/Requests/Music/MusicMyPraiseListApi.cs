namespace Yorunami.Client;

/// <summary>Fetches the tracks that the player likes. They come in the reply's update block.</summary>
public sealed class MusicMyPraiseListApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.MUSIC_PRAISE_LIST, Me);
}
