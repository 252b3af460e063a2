namespace Yorunami.Engine;

/// <summary>The way in which the value of a slider or a scroll bar rises.</summary>
public enum TrackDirection
{
    Rightwards,
    Leftwards,
    Upwards,
    Downwards,
}
