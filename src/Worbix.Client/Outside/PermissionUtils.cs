/*
 * Checks and requests device permissions through Outside.Permissions, so replacing that service
 * changes both answers.
 */
namespace Worbix.Client;

public enum PermissionType
{
    READ_PHONE_STATE,
}

public static class PermissionUtils
{
    public static bool HasPermission(PermissionType permission) => Outside.Permissions.IsGranted(Id(permission));

    /// <summary>Asks for a permission, without waiting for the player's answer.</summary>
    public static void RequestPermission(PermissionType permission)
    {
        if (HasPermission(permission))
        {
            Debug.Log($"Permission is already granted: {permission}");
            return;
        }
        Outside.Permissions.Request(Id(permission));
    }

    /// <summary>
    /// Builds the platform's id from the enum member's name: READ_PHONE_STATE gives
    /// "android.permission.READ_PHONE_STATE". Renaming a member therefore changes the permission.
    /// </summary>
    private static string Id(PermissionType permission) => "android.permission." + permission;
}
