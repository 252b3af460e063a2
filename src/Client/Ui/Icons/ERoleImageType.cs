namespace Yorunami.Client;

/// <summary>The pictures of a story role; each is a sprite of that name.</summary>
public enum ERoleImageType
{
    body,
    face,
    thum,
}
