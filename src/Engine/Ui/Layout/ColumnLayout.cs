namespace Yorunami.Engine;

/// <summary>Places its children one below the other.</summary>
public class ColumnLayout() : LineLayout(Axis.Vertical);
