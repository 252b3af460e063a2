namespace Yorunami.Client;

/// <summary>The social networks as the server numbers them.</summary>
public static class SNStype
{
    public const int FACE_BOOK = 1, TWITTER = 2;
}
