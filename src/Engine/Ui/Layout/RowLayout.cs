namespace Yorunami.Engine;

/// <summary>Children from left to right.</summary>
public class RowLayout() : LineLayout(Axis.Horizontal);
