namespace Yorunami.Client;

/// <summary>The numbers by which the server knows the social networks.</summary>
public static class SNStype
{
    public const int FACE_BOOK = 1, TWITTER = 2;
}
