namespace Yorunami.Engine;

/// <summary>Children from top to bottom.</summary>
public class ColumnLayout() : LineLayout(Axis.Vertical);
