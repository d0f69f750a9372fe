namespace Tumbleway.Engine;

/// <summary>A component that brings child objects of its own, such as the nodes of a model.</summary>
public interface IBuildsChildren
{
    /// <summary>
    /// Called once while a template is read, when the component's values are filled. Copies take the children over.
    /// </summary>
    void BuildChildren();
}
