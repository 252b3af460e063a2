namespace Yorunami.Client;

/// <summary>The panels of <see cref="LoginUI"/>.</summary>
public enum LoginUIShowType
{
    Logo,
    Register,
    Advert,
}
