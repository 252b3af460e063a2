/*
 * Tells debug requests from release ones; a new QVMRequest starts as RELEASE.
 */
namespace Yorunami.Protocol;

public enum QVMMode
{
    DEBUG = 1,
    RELEASE = 2,
}
