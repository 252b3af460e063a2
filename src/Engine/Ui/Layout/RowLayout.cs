namespace Yorunami.Engine;

/// <summary>Places its children side by side, from left to right.</summary>
public class RowLayout() : LineLayout(Axis.Horizontal);
