/*
 * Stacks its children from top to bottom, leaving all placing to StackLayout.
 */
namespace Yorunami.Engine;

public class ColumnLayout() : StackLayout(Axis.Vertical);
