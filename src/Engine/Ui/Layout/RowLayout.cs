/*
 * Sets its children side by side, leaving all placing to StackLayout.
 */
namespace Yorunami.Engine;

public class RowLayout() : StackLayout(Axis.Horizontal);
