namespace Yorunami.Engine;

public class ColumnLayout() : LineLayout(Axis.Vertical);
