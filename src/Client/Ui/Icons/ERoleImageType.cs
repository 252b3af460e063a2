namespace Yorunami.Client;

/// <summary>The kinds of pictures that a character of the story has. Each value is also the name of the sprite.</summary>
public enum ERoleImageType
{
    body,
    face,
    thum,
}
