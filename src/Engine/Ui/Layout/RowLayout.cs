namespace Yorunami.Engine;

public class RowLayout() : LineLayout(Axis.Horizontal);
