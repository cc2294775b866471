namespace Engine;

/// <summary>How far a page of the land has come.</summary>
internal enum PageState
{
    /// <summary>Nothing is known of it yet.</summary>
    Blank,

    /// <summary>Worked out: it casts shadows on others.</summary>
    Built,

    /// <summary>The shadows on it are drawn, too.</summary>
    Shaded,

    /// <summary>Its ground is painted with them: it is drawn.</summary>
    Painted,

    /// <summary>It is drawn, but a page far away has taken the place of its shadows.</summary>
    Faded,
}
