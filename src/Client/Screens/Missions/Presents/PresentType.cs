namespace Yorunami.Client;

/// <summary>The tabs of the present box, in their order.</summary>
public enum PresentType
{
    mail,
    present,
}
